#include "engine/service/xml.h"

#include <algorithm>
#include <map>
#include <pugixml.hpp>
#include <sstream>

#include "engine/core/ref.h"

namespace eng {

struct Xml::Document {
  pugi::xml_document tree;
  std::map<std::string, pugi::xpath_query, std::less<>> paths;  // compiled once

  const pugi::xpath_query& query(std::string_view path) {
    auto at = paths.find(path);
    if (at == paths.end()) {
      try {
        at = paths.emplace(std::string(path), pugi::xpath_query(std::string(path).c_str())).first;
      } catch (const pugi::xpath_exception& e) {
        throw Error("XPath \"" + std::string(path) + "\": " + e.what());
      }
      if (at->second.return_type() != pugi::xpath_type_node_set) {
        paths.erase(at);
        throw Error("XPath \"" + std::string(path) + "\" does not mean elements");
      }
    }
    return at->second;
  }
};

namespace {

pugi::xml_node xmlNode(void* p) { return pugi::xml_node(static_cast<pugi::xml_node_struct*>(p)); }

std::string xmlText(const pugi::xml_node& top) {
  std::string out;
  for (pugi::xml_node n = top.first_child(); n;) {
    if (n.type() == pugi::node_pcdata || n.type() == pugi::node_cdata) out += n.value();
    if (n.first_child()) {
      n = n.first_child();
      continue;
    }
    while (!n.next_sibling() && n.parent() != top) n = n.parent();
    n = n.next_sibling();
  }
  return out;
}

}  // namespace

Xml Xml::parse(std::string_view text) {
  Xml x;
  x.m_document = std::make_shared<Document>();
  const pugi::xml_parse_result r = x.m_document->tree.load_buffer(text.data(), text.size());
  const pugi::xml_node root = x.m_document->tree.document_element();
  if (!r || !root) {
    const std::string_view before = text.substr(0, r ? text.size() : size_t(std::max(r.offset, ptrdiff_t(0))));
    const size_t line = size_t(std::count(before.begin(), before.end(), '\n')) + 1;
    const size_t column = before.size() - (line > 1 ? before.rfind('\n') + 1 : 0) + 1;
    throw Error("XML, line " + std::to_string(line) + ", column " + std::to_string(column) + ": " +
                (r ? "no element" : r.description()));
  }
  x.m_node = root.internal_object();
  return x;
}

Xml Xml::make(std::string_view rootName) {
  Xml x;
  x.m_document = std::make_shared<Document>();
  x.m_node = x.m_document->tree.append_child(std::string(rootName).c_str()).internal_object();
  return x;
}

Xml::operator bool() const { return m_node; }
std::string Xml::name() const { return xmlNode(m_node).name(); }

std::string Xml::text() const { return xmlText(xmlNode(m_node)); }

std::string Xml::get(std::string_view attribute, std::string_view otherwise) const {
  const pugi::xml_attribute a = xmlNode(m_node).attribute(std::string(attribute).c_str());
  return a ? a.value() : std::string(otherwise);
}

bool Xml::has(std::string_view attribute) const {
  return bool(xmlNode(m_node).attribute(std::string(attribute).c_str()));
}

std::vector<std::pair<std::string, std::string>> Xml::attributes() const {
  std::vector<std::pair<std::string, std::string>> all;
  for (const pugi::xml_attribute& a : xmlNode(m_node).attributes()) all.emplace_back(a.name(), a.value());
  return all;
}

std::vector<Xml> Xml::children(std::string_view name) const {
  std::vector<Xml> all;
  for (const pugi::xml_node& c : xmlNode(m_node).children())
    if (c.type() == pugi::node_element && (name.empty() || name == c.name())) {
      all.push_back(*this);
      all.back().m_node = c.internal_object();
    }
  return all;
}

Xml Xml::parent() const {
  const pugi::xml_node up = xmlNode(m_node).parent();
  Xml x;
  if (up.type() != pugi::node_element) return x;
  x = *this;
  x.m_node = up.internal_object();
  return x;
}

Xml Xml::find(std::string_view path) const {
  const std::vector<Xml> found = all(path);
  return found.empty() ? Xml() : found.front();
}

std::vector<Xml> Xml::all(std::string_view path) const {
  std::vector<Xml> found;
  if (!m_node) return found;
  pugi::xpath_node_set set = m_document->query(path).evaluate_node_set(xmlNode(m_node));
  set.sort();
  for (const pugi::xpath_node& n : set)
    if (n.node().type() == pugi::node_element) {
      found.push_back(*this);
      found.back().m_node = n.node().internal_object();
    }
  return found;
}

Xml Xml::add(std::string_view name) {
  if (!m_node) throw Error("XML: nothing can be added to none");
  Xml x = *this;
  x.m_node = xmlNode(m_node).append_child(std::string(name).c_str()).internal_object();
  return x;
}

Xml& Xml::set(std::string_view attribute, std::string_view value) {
  const std::string name(attribute);
  pugi::xml_attribute a = xmlNode(m_node).attribute(name.c_str());
  if (!a) a = xmlNode(m_node).append_attribute(name.c_str());
  a.set_value(std::string(value).c_str());
  return *this;
}

Xml& Xml::setText(std::string_view text) {
  pugi::xml_node n = xmlNode(m_node);
  n.remove_children();
  n.append_child(pugi::node_pcdata).set_value(std::string(text).c_str());
  return *this;
}

void Xml::remove() {
  pugi::xml_node n = xmlNode(m_node);
  n.parent().remove_child(n);
  *this = Xml();
}

std::string Xml::write() const {
  std::ostringstream out;
  if (m_document) m_document->tree.save(out, "  ");
  return out.str();
}

}  // namespace eng
