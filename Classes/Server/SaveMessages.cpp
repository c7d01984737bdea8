/*
 * Turns each variable's text into a value of its stated type.
 */
#include "Server/SaveMessages.h"

#include "Content/TextTable.h"

std::unordered_map<std::string, engine::Value> RemoteConfigData::getData() const {
    std::unordered_map<std::string, engine::Value> data;
    for (const Variable& variable : variables) {
        // The type names must match exactly. A bool is true only for "1" or "true": "True" gives
        // false. If a key comes twice, the last one of a known type counts.
        if (variable.valueType == "int")
            data[variable.key] = stringToInt(variable.value);
        else if (variable.valueType == "float")
            data[variable.key] = engine::Value(variable.value).asDouble();
        else if (variable.valueType == "bool")
            data[variable.key] = variable.value == "1" || variable.value == "true";
        else if (variable.valueType == "string")
            data[variable.key] = variable.value;
    }
    return data;
}
