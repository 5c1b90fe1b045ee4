/*
 * Turns a section into JSON text through the fields its Members lists.
 */
#include "records/config/config_node.h"

namespace records {
QString ConfigNode::ToJson(bool indented) const {
    Fields fields;
    const_cast<ConfigNode*>(this)->Members(fields); // only takes addresses
    return printJson(fields.Write(), indented);
}
}
