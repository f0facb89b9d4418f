#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace eng {

// An element of an XML document, or none. Copies mean the same element and keep the whole document.
//
//   const Xml config = Xml::parse(text);
//   config.find("/GameConfig/Server[@Name='Login']").get("Port", "0")
//
// Reading from none gives the defaults, so that a missing part needs no question of its own.
class Xml {
 public:
  Xml() = default;
  static Xml parse(std::string_view text);     // the root element; throws an Error with the line and column
  static Xml make(std::string_view rootName);  // a new document

  explicit operator bool() const;  // an element, not none
  std::string name() const;
  std::string text() const;  // its own and that of all below it, untrimmed
  std::string get(std::string_view attribute, std::string_view otherwise = "") const;
  bool has(std::string_view attribute) const;
  std::vector<std::pair<std::string, std::string>> attributes() const;
  std::vector<Xml> children(std::string_view name = "") const;  // elements; "": of any name
  Xml parent() const;

  // By XPath, from here or with a leading "/" from the document. A bad path throws.
  Xml find(std::string_view path) const;  // the first one in the document's order
  std::vector<Xml> all(std::string_view path) const;

  Xml add(std::string_view name);  // a new last child
  Xml& set(std::string_view attribute, std::string_view value);
  Xml& setText(std::string_view);  // in place of all that stands in it
  void remove();                   // from its parent; it becomes none
  std::string write() const;       // the whole document, indented

 private:
  struct Document;
  std::shared_ptr<Document> m_document;
  void* m_node = nullptr;
};

}  // namespace eng
