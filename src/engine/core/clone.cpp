#include <cstring>

#include "engine/core/clock.h"
#include "engine/core/state.h"

// Copies of templates: the tree, what FIELDS lists, and the events that a scene has bound. What points inside the
// template points inside the copy.
namespace eng {

namespace {

struct Copier {
  std::unordered_map<const Thing*, Thing*> twins;
  std::vector<std::pair<Component*, Component*>> components;

  Thing* twin(Thing* t) const {
    const auto it = twins.find(t);
    return it == twins.end() ? t : it->second;
  }

  void tree(const Object& from, Object& to) {
    twins[&from] = &to;
    to.tag = from.tag;
    to.layer = from.layer;
    to.setScale(from.scale());
    to.setTurn(from.turn());
    to.setAngles(from.angles());
    if (from.hasRect()) {
      to.setPivot(from.pivot());
      to.setAnchors(from.anchorMin(), from.anchorMax());
      to.setGrow(from.grow());
      to.setAnchored(from.anchored());
      to.setPos({to.pos().x, to.pos().y, from.pos().z});
    } else {
      to.setPos(from.pos());
    }
    to.setActive(from.activeSelf());
    for (Component* c : from.components()) {
      const ClassEntry* entry = ClassEntry::of(*c);
      if (!entry) {
        log::write(log::Failure, typeName(typeid(*c)) + " is not registered: a copy of " + from.path() + " lacks it");
        continue;
      }
      auto* fresh = dynamic_cast<Component*>(entry->make());
      world::add(to, fresh);
      fresh->setEnabled(c->enabled());
      twins[c] = fresh;
      components.emplace_back(c, fresh);
    }
    for (const Object* child : world::below(from)) tree(*child, world::make(child->name, to));
  }

  void value(const Field& from, const Field& to, Component& model, Component& twinOf) const {
    const FieldType& type = *from.type;
    switch (type.kind) {
      case FieldType::Text:
        *static_cast<std::string*>(to.data) = *static_cast<const std::string*>(from.data);
        break;
      case FieldType::Record: {
        Fields a, b;
        type.fields(from.data, a);
        type.fields(to.data, b);
        for (size_t i = 0; i < a.list.size(); ++i) value(a.list[i], b.list[i], model, twinOf);
        break;
      }
      case FieldType::List: {
        const size_t n = type.count(from.data);
        type.resize(to.data, n);
        for (size_t i = 0; i < n; ++i)
          value({{}, type.at(from.data, i), type.item}, {{}, type.at(to.data, i), type.item}, model, twinOf);
        break;
      }
      case FieldType::Link:
        type.set(to.data, twin(type.get(from.data)));
        break;
      case FieldType::Event: {
        const auto links = World::it().links.find(&model);
        if (links == World::it().links.end()) break;
        for (const EventLink& l : std::vector<EventLink>(links->second))
          if (l.event == from.data && l.target)
            world::bindEvent(twinOf, to, twin(l.target.get()), l.method, l.hasArg ? &l.arg : nullptr);
        break;
      }
      default:
        std::memcpy(to.data, from.data, type.bytes);
    }
  }
};

}  // namespace

Object& Object::clone(Ref<Object> parent) {
  Batch batch;
  Copier copier;
  Object& twin = world::make(name, parent);
  copier.tree(*this, twin);
  for (const auto& [from, to] : copier.components) {
    const Fields a = fieldsOf(*from), b = fieldsOf(*to);
    for (size_t i = 0; i < a.list.size(); ++i) copier.value(a.list[i], b.list[i], *from, *to);
  }
  batch.wake();
  return twin;
}

bool world::bindEvent(Component& owner, const Field& event, Ref<Thing> target, std::string_view method,
                      const Arg* fixed) {
  Callback<void(const Arg&)> call;
  if (auto* object = dynamic_cast<Object*>(target.get())) {
    if (method == "setActive") call = {object, [object](const Arg& a) { object->setActive(a.number != 0); }};
    if (method == "destroy") call = {object, [object](const Arg&) { object->destroy(); }};
    if (method.find('.') != method.npos && callFrom)
      call = {object, [object, late = std::string(method)](const Arg& a) { callFrom(*object, late, a); }};
  } else if (target) {
    call = methodOf(*target, method);
  }
  if (!call) return false;
  event.type->bind(event.data, call, fixed);
  World::it().links[&owner].push_back(
      {event.data, target, std::string(method), fixed != nullptr, fixed ? *fixed : Arg{}});
  return true;
}

}  // namespace eng
