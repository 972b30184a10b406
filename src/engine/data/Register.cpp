/*
 * Turns parsed data nodes into plain values, lists of counted names, enum numbers and authored
 * calls. A reader looks at the shape of its node, reports a misfit to the DataReader together with
 * the node it concerns, and returns. Kinds made of several numbers share one checker and are built
 * from a local array that holds the defaults. Calls are completed in two steps: the kind of
 * argument is settled at once, while target and operation are filled in by a callback that gets
 * the found object.
 */
#include "engine/data/Register.h"

#include "engine/platform/Text.h"

namespace {

/// The numbers of "[1, 2, 3]"; false and a report when there are too few, too many or anything else.
bool ReadNumbers(const DataNode& node, DataReader& reader, size_t fewest, size_t most, float* numbers) {
    // The size is checked before anything is written, so `numbers` needs room for `most` floats
    // and no more. When fewer are given, the rest keeps what the caller put there, which is how
    // defaults work.
    if (node.IsList() && node.items.size() >= fewest && node.items.size() <= most) {
        for (const DataNode& item : node.items) {
            // Earlier numbers are already written when a later one fails, so callers use the array
            // only after true.
            if (!item.IsText() || !Text::ParseFloat(item.text, *numbers++)) {
                reader.Report(item, "expected a number");
                return false;
            }
        }
        return true;
    }
    reader.Report(node, "expected " + std::to_string(fewest) + (most > fewest ? " to " + std::to_string(most) : "") + " numbers: [..., ...]");
    return false;
}

// Quotes force a text: a quoted 5 stays a text, a bare 5 becomes an int. Whole numbers are tried
// before floats because a float would take 5 as well, and the kind found here later picks the
// operation.
Value PlainValue(const DataNode& node) {
    if (!node.quoted) {
        if (node.text == "true" || node.text == "false") return node.text == "true";
        int whole = 0;
        if (Text::ParseInt(node.text, whole)) return whole;
        float number = 0;
        if (Text::ParseFloat(node.text, number)) return number;
    }
    return node.text;
}
}

void ReadValue(bool& value, const DataNode& node, DataReader& reader) {
    if (node.text != "true" && node.text != "false") return reader.Report(node, "expected true or false");
    value = node.text == "true";
}

void ReadValue(int& value, const DataNode& node, DataReader& reader) {
    if (!node.IsText() || !Text::ParseInt(node.text, value)) reader.Report(node, "expected a whole number");
}

void ReadValue(float& value, const DataNode& node, DataReader& reader) {
    if (!node.IsText() || !Text::ParseFloat(node.text, value)) reader.Report(node, "expected a number");
}

void ReadValue(std::string& value, const DataNode& node, DataReader& reader) {
    if (!node.IsText()) return reader.Report(node, "expected a text");
    value = node.text;
}

void ReadValue(Name& value, const DataNode& node, DataReader& reader) {
    if (!node.IsText()) return reader.Report(node, "expected a name");
    value = node.text;
}

void ReadValue(char32_t& value, const DataNode& node, DataReader& reader) {
    // Counted in characters, not in bytes, so a letter that takes several bytes in UTF-8 is still
    // one.
    const std::u32string characters = Text::Characters(node.text);
    if (!node.IsText() || characters.size() != 1) return reader.Report(node, "expected one character");
    value = characters[0];
}

void ReadValue(Vector2& value, const DataNode& node, DataReader& reader) {
    float n[2];
    if (ReadNumbers(node, reader, 2, 2, n)) value = {n[0], n[1]};
}

void ReadValue(Vector3& value, const DataNode& node, DataReader& reader) {
    // Two numbers are enough: [4, 5] gives {4, 5, 0}.
    float n[3] = {};
    if (ReadNumbers(node, reader, 2, 3, n)) value = {n[0], n[1], n[2]};
}

void ReadValue(Quaternion& value, const DataNode& node, DataReader& reader) {
    float n[3] = {};
    if (node.IsText()) {
        ReadValue(n[0], node, reader);
        value = Quaternion::AboutZ(n[0]);
    } else if (ReadNumbers(node, reader, 3, 3, n)) {
        value = Quaternion::FromAngles({n[0], n[1], n[2]});
    }
}

void ReadValue(Color& value, const DataNode& node, DataReader& reader) {
    if (node.IsText()) {
        if (!Color::Parse(node.text, value)) reader.Report(node, "there is no colour \"" + node.text + '"');
        return;
    }
    // The fourth number is 1 unless given: [1, 0, 0] becomes {1, 0, 0, 1}.
    float n[4] = {0, 0, 0, 1};
    if (ReadNumbers(node, reader, 3, 4, n)) value = {n[0], n[1], n[2], n[3]};
}

void ReadValue(Rect& value, const DataNode& node, DataReader& reader) {
    float n[4];
    if (ReadNumbers(node, reader, 4, 4, n)) value = {n[0], n[1], n[2], n[3]};
}

void ReadValue(Range& value, const DataNode& node, DataReader& reader) {
    float n[2];
    if (node.IsText()) {
        ReadValue(value.lowest, node, reader);
        // A single number is a range without width: 3 becomes 3 to 3.
        value.highest = value.lowest;
    } else if (ReadNumbers(node, reader, 2, 2, n)) {
        value = {n[0], n[1]};
    }
}

void ReadValue(Curve& value, const DataNode& node, DataReader& reader) {
    if (!node.IsList()) return reader.Report(node, "expected a list of keys: [time, value, slope before, slope after]");
    // Collected aside, so that one bad key leaves the old curve whole.
    std::vector<Curve::Key> keys;
    for (const DataNode& item : node.items) {
        // [0, 1] gets slope 0 on both sides, [0, 1, 2] gets 2 on both, and [0, 1, 2, 3] gets 2
        // before and 3 after. The last two numbers are 1/3 unless given.
        float n[6] = {0, 0, 0, 0, 1.0f / 3, 1.0f / 3};
        if (!ReadNumbers(item, reader, 2, 6, n)) return;
        // One slope serves both sides.
        keys.push_back({n[0], n[1], n[2], item.items.size() == 3 ? n[2] : n[3], n[4], n[5]});
    }
    value = Curve(std::move(keys));
}

void ReadValue(Value& value, const DataNode& node, DataReader& reader) {
    if (node.IsText()) {
        value = PlainValue(node);
    } else if (node.IsList() && node.items.size() == 2) {
        Value::TextAndNumber pair;
        ReadValue(pair.text, node.items[0], reader);
        ReadValue(pair.number, node.items[1], reader);
        value = pair;
    } else {
        reader.Report(node, "expected a value, or [text, number]");
    }
}

DataNode ListNames(const DataNode& node, DataReader& reader) {
    DataNode list;
    list.kind = DataNode::Kind::List;
    list.line = node.line;
    const auto add = [&](const DataNode& name) {
        const size_t dots = name.text.find("..");
        if (dots == std::string::npos) return list.items.push_back(name);
        // In "walk_0..5" the dots are at 6 and the last character before them that is no digit is
        // at 4, so the digits begin at 5, the stem is "walk_" and the numbers are 0 and 5. With
        // nothing but digits before the dots, npos + 1 wraps to 0 and the stem is empty.
        const size_t digits = dots > 0 ? name.text.find_last_not_of("0123456789", dots - 1) + 1 : 0;
        int first = 0, last = 0;
        if (!Text::ParseInt(name.text.substr(digits, dots - digits), first) || !Text::ParseInt(name.text.substr(dots + 2), last)) {
            return reader.Report(name, "expected numbers on both sides, as in \"walk_0..5\"");
        }
        constexpr int MostNames = 1000;
        // Negative numbers are ruled out before the subtraction, so the difference can't overflow.
        // 0..999 makes 1000 names and passes; 0..1000 is refused.
        if (first < 0 || last < 0 || std::abs(first - last) >= MostNames) {
            return reader.Report(name, "expected a range of at most " + std::to_string(MostNames) + " names");
        }
        const int step = first <= last ? 1 : -1;
        // Ends one step past `last`, so both ends are included in either direction: 3..1 gives 3,
        // 2, 1.
        for (int i = first; i != last + step; i += step) {
            // The whole node is copied and only its text replaced, so a later report on a counted
            // name still has the line where it was written.
            list.items.push_back(name);
            list.items.back().text = name.text.substr(0, digits) + std::to_string(i);
        }
    };
    if (node.IsText() && !node.text.empty()) add(node);
    for (const DataNode& item : node.items) add(item);
    return list;
}

void ReadEnum(int& value, const std::vector<std::string>& names, const DataNode& node, DataReader& reader) {
    // A number is taken as it stands, without a look at the names. A name stands for its place in
    // the list: the third is 2. Empty text matches nothing, even if the list has an empty entry.
    if (Text::ParseInt(node.text, value)) return;
    const auto found = node.text.empty() ? names.end() : std::find(names.begin(), names.end(), node.text);
    if (found == names.end()) return reader.ReportUnknown(node, "value", node.text, names);
    value = static_cast<int>(found - names.begin());
}

void ReadCall(const DataNode& node, DataReader& reader, Operation::Argument sent, std::shared_ptr<AuthoredCall> call) {
    if (!node.IsMap() || !node["on"].IsText() || !node["call"].IsText()) {
        return reader.Report(node, "expected {on: path, call: operation}");
    }
    const DataNode& with = node["with"];
    const DataNode& object = node["object"];
    // `with` wins over `object`; without either, the operation must take what the event sends. The
    // kind matters because it picks among operations that share a name.
    Operation::Argument argument = sent;
    if (with.Exists()) {
        ReadValue(call->argument, with, reader);
        call->passOn = false;
        argument = call->argument.Kind();
    } else if (object.Exists()) {
        reader.ReadReference(object, typeid(Referable), [call](Referable& found) {
            call->argument = Ref<Referable>(found);
            return true;
        });
        call->passOn = false;
        // The kind is certain before the object is found, so the search for the operation needn't
        // wait for it.
        argument = Operation::Argument::Reference;
    }
    // `call` is shared with the listener, which therefore sees what is filled in here. `wanted`
    // and `reader` are held by reference: the node and the reader must live until the callback has
    // run.
    reader.ReadReference(node["on"], typeid(Component), [call, argument, &wanted = node["call"], &reader](Referable& found) {
        // An object stands for the first of its components that has such an operation.
        const auto* const whole = dynamic_cast<Object*>(&found);
        const auto candidates = whole ? whole->GetAll<Component>() : std::vector{Ref<Component>(dynamic_cast<Component*>(&found))};
        std::vector<std::string> known;
        for (const Ref<Component>& each : candidates) {
            // If no component fits, `target` stays on the last one tried, but the null operation
            // keeps the listener from calling anything.
            call->operation = each->Type().FindOperation(wanted.text, argument);
            call->target = each;
            if (call->operation) return true;
            for (const Operation& other : each->Type().Operations()) known.push_back(other.name.Text());
        }
        // A name that some candidate has failed only by its argument, so a list of known names
        // would mislead.
        if (std::find(known.begin(), known.end(), wanted.text) == known.end()) reader.ReportUnknown(wanted, "operation", wanted.text, known);
        else reader.Report(wanted, wanted.text + " takes another kind of argument");
        // True even without an operation: the object was found, and the trouble has been reported
        // above.
        return true;
    });
}
