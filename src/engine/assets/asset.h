#pragma once

#include "engine/core/fields.h"

namespace eng {

// What is loaded by name: pictures, sounds, texts, settings. Assets belong to their bundle and are held by Ref; two are
// the same when they are the same object.
struct Asset : Thing {
  std::string name;
};

// A text as it stands in its file: a table, a JSON or XML document.
struct TextAsset : Asset {
  std::string text;
};

// Typed settings: derive, FIELDS, REGISTER_COMPONENT. The file's one element has the class's name and the form of a
// scene's component: `<BD_Limits m_iMax="5"><m_vecRow m_iID="1"/></BD_Limits>`.
struct DataAsset : Asset {
  virtual void onLoaded() {}
};

// A downloaded archive, or the folder assets/<name> with the same files. While an archive is open it stands in for the
// folder that it was packed from, so that scenes find what came with it. The engine owns bundles until they are closed.
class Bundle : public Thing {
 public:
  static Ref<Bundle> open(std::string_view bytes);   // none, with a log line: the bytes are no whole bundle
  static Ref<Bundle> folder(std::string_view name);  // none: there is neither folder nor open archive of that name
  ~Bundle() override;

  // By name without the ending, also of a file in a folder further down ("icons/coin", or just "coin"). Asked twice it
  // is the same object. What is missing has a stand-in if its type knows one, else it is none. Object: a template, to
  // be cloned.
  template <class T>
  Ref<T> get(std::string_view asset) {
    return dynamic_cast<T*>(find(asset, typeid(T)));
  }
  template <class T>
  bool has(std::string_view asset) const {  // really there, or described in stand_ins.xml
    return holds(asset, typeid(T));
  }
  template <class T>
  std::vector<Ref<T>> all() {  // in file order
    std::vector<Ref<T>> v;
    for (Thing* t : list(typeid(T))) v.push_back(dynamic_cast<T*>(t));
    return v;
  }

  const std::string& name() const;                // of the folder
  std::vector<std::string> files() const;         // "icons/coin.png", in file order
  std::string read(std::string_view file) const;  // throws when it is missing

  void close(bool alsoHeld);  // false: what a Ref still holds stays until dropUnused()
  static void dropUnused();

  Thing* find(std::string_view asset, const std::type_info&);
  bool holds(std::string_view asset, const std::type_info&) const;
  std::vector<Thing*> list(const std::type_info&);

 private:
  friend struct BundleShelf;
  Bundle();
  struct Body;
  Body* m_body;
};

}  // namespace eng
