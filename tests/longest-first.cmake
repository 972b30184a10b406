# Read by ctest: what plays for long begins before the others, or it would be left alone at the end.
foreach(test IN LISTS tests_TESTS)
    if(test MATCHES "^(Ending|Journey): ")
        set_tests_properties("${test}" PROPERTIES COST 1000)
    endif()
endforeach()
