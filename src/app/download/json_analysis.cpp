/*
 * Cuts a reply down to the span from its first opening brace to its last closing one, parses that
 * once, and answers each look-up with the value written out as JSON or with a fixed phrase.
 */
#include "app/download/json_analysis.h"

JsonAnalysis::JsonAnalysis(std::string_view reply) {
  const size_t begin = reply.find('{'), end = reply.rfind('}');
  if (begin == reply.npos || end == reply.npos || end < begin) throw eng::Error("the reply holds no object");
  m_object = eng::Json::parse(reply.substr(begin, end + 1 - begin));
}

std::string JsonAnalysis::GetValue(std::string_view key, int arrayNum) const {
  if (!m_object.has(key)) return "not find";
  const eng::Json value = m_object[key];
  if (arrayNum == 0) return value.write();
  if (value.kind() != eng::Json::List) return "this value dont have array";
  // Counted from 1: in a list of two, 2 reads at(1), while 3 or a negative number gives "not
  // find".
  return arrayNum > 0 && arrayNum <= value.count() ? value.at(arrayNum - 1).write() : "not find";
}
