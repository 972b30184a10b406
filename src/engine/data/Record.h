#pragma once

template <class T>
class RecordDescription;

/// First line of a plain struct that stands inside the data. Its fields are listed by REGISTER_RECORD.
#define RECORD(Struct)         \
    using Self = Struct;       \
    using RecordSelf = Struct; \
    static void DescribeRecord(RecordDescription<Struct>& type);
