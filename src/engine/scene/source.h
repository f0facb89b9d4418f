#pragma once

#include <string>
#include <string_view>
#include <vector>

// Scene files as text: from XML to plain elements in which `repeat` and `use` are worked out.
namespace eng::scene {

struct Attribute {
  std::string name, value;
  const std::string* folder;  // whose assets its value names: a template's own, or those of the scene that changes it
};

struct Element {
  std::string name, text;  // "object", a component's class, or one of its fields
  std::vector<Attribute> attributes;
  std::vector<Element> children;
  const std::string* folder = nullptr;

  const Attribute* find(std::string_view attribute) const;
  bool isObject() const { return name == "object"; }
};

std::string write(const Element&);  // back to XML
const std::string* folderNamed(std::string_view);

// All that is wrong with a file, so that its author mends it in one go.
struct Problems {
  std::string file;
  std::vector<std::string> lines;
  void add(std::string_view where, std::string_view what);
};

// The file's root element: a scene's tops are its children, a template is an object itself. What cannot be read at all
// leaves a problem and an empty element.
Element read(std::string_view folder, std::string_view xml, Problems&);

}  // namespace eng::scene
