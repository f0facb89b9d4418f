#pragma once

#include <map>
#include <typeindex>

#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/scene/calls.h"
#include "engine/scene/source.h"

namespace eng::scene {

// Makes one file's objects and fills their fields: first all objects, so that links find each other, then component by
// component, so that a large scene can be spread over frames. What is wrong goes to `problems` and the rest goes on.
class Build {
 public:
  // later: a template that waits for its clones. Its links stay within it, its calls may mean what each clone's scene
  // has.
  enum When : uint8_t { Now, Later };
  Build(std::string_view folder, std::string_view file, std::string_view xml, When = Now);

  void make(Ref<Object> parent = {});  // within the caller's Batch
  bool fill(double secs);              // for about so long; true: all is filled
  float progress() const;              // 0 to 1

  const std::vector<Ref<Object>>& tops() const { return m_tops; }
  const std::vector<std::string>& problems() const { return m_problems.lines; }
  std::string listing() const;  // what every field was filled with

 private:
  struct Part {
    Component* component;
    const Element* element;
    bool sized;  // its object's size is in the file
  };
  struct Spot {  // what is being filled
    const Part& part;
    std::string field;  // "HL_Board.m_vecPrize[1].m_text"
    const std::string* folder;
    bool ofGame;  // links must be filled; the engine's own classes may leave them empty
  };

  Object& object(const Element&, Object* parent);
  void place(const Element&, Object&);
  void component(const Part&);
  void record(const Fields&, const Element*, const Spot&, size_t engines);
  void states(const Element&, const Spot&);
  void value(const Field&, std::string_view text, const Spot&);
  void elements(const Field&, const std::vector<const Element*>&, const Spot&);
  void leftOut(const Field&, const Spot&);
  void link(const Field&, std::string_view text, const Spot&);
  void links(const Field&, std::string_view text, const Spot&);
  void events(const Field&, std::string_view text, const Spot&);
  void problem(const Spot&, std::string_view what);
  void note(const Field&, std::string_view text);

  std::vector<Object*> objects(std::string_view path, const Spot&) const;
  const std::vector<Thing*>& ofClass(const std::type_info& target);

  Problems m_problems;
  Element m_root;
  When m_when;
  std::vector<Ref<Object>> m_tops;
  std::vector<Part> m_parts;
  Around m_around;
  std::map<std::type_index, std::vector<Thing*>> m_ofClass;
  std::vector<std::pair<const void*, std::string>> m_notes;  // for the listing: how links were found, events as written
  size_t m_filled = 0;
};

}  // namespace eng::scene
