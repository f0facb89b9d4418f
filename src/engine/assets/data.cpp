#include <memory>
#include <pugixml.hpp>

#include "engine/assets/kind.h"
#include "engine/assets/value.h"
#include "engine/core/text.h"
#include "engine/core/world.h"

namespace eng {
namespace {

// Fills one asset's fields from its element; links are other assets, by name.
struct DataReader {
  Bundle& from;

  void record(const Fields& fields, const pugi::xml_node& element) const {
    for (const pugi::xml_attribute a : element.attributes())
      at(a.name(), [&] { attribute(known(fields, a.name()), a.value()); });
    for (const pugi::xml_node child : element.children())
      if (child.type() == pugi::node_element) at(child.name(), [&] { part(known(fields, child.name()), child); });
    for (const Field& f : fields.list)
      if (f.mark > 0 && f.type->kind == FieldType::List && f.type->count(f.data) != size_t(f.mark))
        throw Error(std::string(f.name) + ": " + std::to_string(f.type->count(f.data)) + " entries instead of " +
                    std::to_string(f.mark));
  }

 private:
  static const Field& known(const Fields& fields, std::string_view name) {
    const Field* f = fields.find(name);
    if (!f) throw Error("there is no such field");
    return *f;
  }
  template <class F>
  static void at(const char* name, F&& read) {
    try {
      read();
    } catch (const Error& e) {
      throw Error(std::string(name) + ": " + e.what());
    }
  }

  void attribute(const Field& f, std::string_view text) const {
    const bool links = f.type->kind == FieldType::List && f.type->item->kind == FieldType::Link;
    if (f.type->kind == FieldType::Link) {
      if (text != "none") link(f, assets::find(from, text, *f.type->target));
    } else if (links) {
      std::vector<Ref<Thing>> all;
      for (const std::string_view name : split(text, '|')) {
        if (name.find('*') != name.npos) {
          for (const auto& t : assets::matching(from, name, *f.type->item->target, f.mark)) all.push_back(t);
        } else {
          all.push_back(name == "none" || name.empty() ? Ref<Thing>()
                                                       : assets::find(from, name, *f.type->item->target));
        }
      }
      if (!f.type->resize(f.data, all.size())) throw Error("another number of entries is needed");
      for (size_t i = 0; i < all.size(); ++i) link({f.name, f.type->at(f.data, i), f.type->item}, all[i]);
    } else {
      readValue(f, text);
    }
  }
  static void link(const Field& f, const Ref<Thing>& to) {
    if (!f.type->set(f.data, to.get())) throw Error("the asset is no " + typeName(*f.type->target));
  }

  void part(const Field& f, const pugi::xml_node& element) const {
    const FieldType* type = f.type;
    void* data = f.data;
    if (type->kind == FieldType::List) {
      size_t n = 0;
      for (auto e = element.previous_sibling(element.name()); e; e = e.previous_sibling(element.name())) ++n;
      if (!type->resize(data, n + 1) && type->count(data) <= n) throw Error("too many entries");
      data = type->at(data, n);
      type = type->item;
    }
    if (type->kind != FieldType::Record) return attribute({f.name, data, type}, element.text().get());
    Fields inner;
    type->fields(data, inner);
    record(inner, element);
  }
};

}  // namespace

namespace assets {

Thing* fromFields(std::string_view name, std::string_view bytes, Bundle& from) {
  pugi::xml_document xml;
  if (const auto read = xml.load_buffer(bytes.data(), bytes.size()); !read)
    throw Error(std::string(read.description()) + " at byte " + std::to_string(read.offset));
  pugi::xml_node root = xml.document_element();
  if (!isData(root.name())) throw Error("there is no asset class " + std::string(root.name()));
  std::unique_ptr<Thing> made(ClassEntry::find(root.name())->make());
  auto& asset = dynamic_cast<Asset&>(*made);
  asset.name = name;
  const Fields fields = fieldsOf(*made);
  if (const pugi::xml_attribute id = root.attribute("name"); id && !fields.find("name")) root.remove_attribute(id);
  DataReader{from}.record(fields, root);
  if (auto* settings = dynamic_cast<DataAsset*>(made.get())) settings->onLoaded();
  return made.release();
}

double number(std::string_view xml, std::string_view attribute, double otherwise) {
  pugi::xml_document parsed;
  parsed.load_buffer(xml.data(), xml.size());
  text::parse(parsed.document_element().attribute(std::string(attribute).c_str()).value(), otherwise);
  return otherwise;
}

}  // namespace assets
}  // namespace eng
