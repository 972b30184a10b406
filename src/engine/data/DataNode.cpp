/*
 * Turns YAML text into a tree of nodes by pulling events from libyaml one at a time. Start moves
 * to the first value, and Read turns the current event into a node, calling Next and itself for
 * what lies inside. They share a single current event, which Next frees before it fetches another.
 * The first failure ends the reading and leaves its message in `error`; Parse then returns an
 * empty node.
 */
#include "engine/data/DataNode.h"

#include <yaml.h>

namespace {

/// Deeper nesting is a mistake or an attack, never a scene.
constexpr int DeepestNesting = 100;

class Parser {
public:
    explicit Parser(std::string_view source) {
        // libyaml reads from the given text without copying it, so the text must outlive the
        // parser.
        yaml_parser_initialize(&parser);
        yaml_parser_set_input_string(&parser, reinterpret_cast<const unsigned char*>(source.data()), source.size());
    }
    ~Parser() {
        yaml_event_delete(&event);
        yaml_parser_delete(&parser);
    }

    bool Read(DataNode& node, int depth = 0) {
        node.line = static_cast<int>(event.start_mark.line) + 1;
        switch (event.type) {
            case YAML_SCALAR_EVENT:
                node.kind = DataNode::Kind::Text;
                node.text.assign(reinterpret_cast<const char*>(event.data.scalar.value), event.data.scalar.length);
                node.quoted = event.data.scalar.style != YAML_PLAIN_SCALAR_STYLE;
                return true;
            case YAML_SEQUENCE_START_EVENT:
            case YAML_MAPPING_START_EVENT: break;
            default: return Fail("references inside a file are not supported", node.line);
        }
        // The outermost value has depth 0, so 100 lists or maps inside one another pass and the
        // next one fails. This bounds the recursion.
        if (depth == DeepestNesting) return Fail("nested too deeply", node.line);

        const bool isMap = event.type == YAML_MAPPING_START_EVENT;
        node.kind = isMap ? DataNode::Kind::Map : DataNode::Kind::List;
        for (;;) {
            if (!Next()) return false;
            // A nested Read consumes its own end event, so an end seen here belongs to this node.
            if (event.type == YAML_SEQUENCE_END_EVENT || event.type == YAML_MAPPING_END_EVENT) return true;
            if (isMap) {
                if (event.type != YAML_SCALAR_EVENT) return Fail("a name must be a text", static_cast<int>(event.start_mark.line) + 1);
                node.keys.emplace_back(reinterpret_cast<const char*>(event.data.scalar.value), event.data.scalar.length);
                if (!Next()) return false;
            }
            // Keys and items grow in step, so an index into one fits the other. A key that comes
            // twice is kept twice.
            if (!Read(node.items.emplace_back(), depth + 1)) return false;
        }
    }

    bool Next() {
        yaml_event_delete(&event);
        if (yaml_parser_parse(&parser, &event)) return true;
        return Fail(parser.problem ? parser.problem : "not readable", static_cast<int>(parser.problem_mark.line) + 1);
    }
    /// Moves on to the first value; false for an empty or broken source.
    bool Start() {
        do {
            if (!Next()) return false;
        } while (event.type == YAML_STREAM_START_EVENT || event.type == YAML_DOCUMENT_START_EVENT);
        // An empty source ends here without an error message, so it parses to an empty node and
        // not to a mistake.
        return event.type != YAML_STREAM_END_EVENT && event.type != YAML_DOCUMENT_END_EVENT;
    }

    std::string error;

private:
    bool Fail(const std::string& message, int line) {
        error = "line " + std::to_string(line) + ": " + message;
        return false;
    }

    yaml_parser_t parser;
    yaml_event_t event{};
};
}

const DataNode& DataNode::operator[](std::string_view key) const {
    static const DataNode none;
    // The first of several equal keys wins here.
    for (size_t i = 0; i < keys.size(); ++i) {
        if (keys[i] == key) return items[i];
    }
    return none;
}

DataNode DataNode::Parse(std::string_view source, std::string& error) {
    Parser parser(source);
    DataNode node;
    if (!parser.Start() || !parser.Read(node)) node = {};
    error = parser.error;
    return node;
}
