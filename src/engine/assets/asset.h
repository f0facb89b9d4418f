#pragma once

#include "engine/core/fields.h"

namespace eng {

struct Asset : Thing {
  std::string name;
};
struct TextAsset : Asset {
  std::string text;
};
struct DataAsset : Asset {
  virtual void onLoaded() {}
};  // typed settings: derive, FIELDS, REGISTER_COMPONENT; the file has a scene component's form
class Bundle : public Thing {  // a downloaded archive, or the folder assets/<name> with the same files
 public:
  static Ref<Bundle> open(std::string_view bytes);
  static Ref<Bundle> folder(std::string_view name);  // quick: reads the table only; none: no bundle
  template <class T>
  Ref<T> get(std::string_view asset) {
    return dynamic_cast<T*>(find(asset, typeid(T)));
  }  // Object: a template, to be cloned
  template <class T>
  std::vector<Ref<T>> all() {
    std::vector<Ref<T>> v;
    for (Thing* t : list(typeid(T))) v.push_back(dynamic_cast<T*>(t));
    return v;
  }                           // in file order
  void close(bool alsoHeld);  // false: what a Ref still holds stays until dropUnused()
  static void dropUnused();

 private:
  Thing* find(std::string_view, const std::type_info&);
  std::vector<Thing*> list(const std::type_info&);
};

}  // namespace eng
