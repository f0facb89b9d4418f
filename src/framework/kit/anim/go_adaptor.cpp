/*
 * Turns a property's name into a read or write on an object's transform, panel or widget. The name
 * is looked up in a fixed table, whose entry says which kind of value and which axis is meant. A
 * Target takes its writer from the adaptor or brings its own, and later writes need no lookup. The
 * adaptor sits on the object itself, so all that move the object through it share its remembered
 * angles.
 */
#include "framework/kit/anim/go_adaptor.h"

#include <cmath>

REGISTER_COMPONENT(kit::GoAdaptorEx)

namespace kit {
namespace {

template <class V>
float& partOf(V& values, int axis) {
  if constexpr (std::is_same_v<V, Color>)
    return axis == 0 ? values.r : axis == 1 ? values.g : values.b;
  else
    return axis == 0 ? values.x : axis == 1 ? values.y : values.z;
}
template <class V>
float part(V values, int axis) {
  return partOf(values, axis);
}
// Works on a copy, as the object takes a place, scale or angle as a whole; the other two axes keep
// their values.
Vec3 withPart(Vec3 values, int axis, float value) {
  partOf(values, axis) = value;
  return values;
}

}  // namespace

float alphaOf(const Object& object) {
  if (const auto panel = object.get<Panel>()) return panel->alpha;
  const auto widget = object.get<Widget>();
  return widget ? widget->color.a : 1;
}

// With both a panel and a widget only the panel changes. This is the same choice as in alphaOf, so
// a read gives back what was written.
void setAlpha(Object& object, float alpha) {
  if (const auto panel = object.get<Panel>())
    panel->alpha = alpha;
  else if (const auto widget = object.get<Widget>())
    widget->color.a = alpha;
}

struct GoAdaptorEx::Property {
  enum Kind : uint8_t { Place, WorldPlace, Scale, BothScales, Angle, Size, Tone, Alpha };
  std::string_view name;
  Kind kind;
  int axis = 0;

  float read(GoAdaptorEx& adaptor) const {
    const Object& object = adaptor.object();
    switch (kind) {
      case Place:
        return part(object.pos(), axis);
      case WorldPlace:
        return part(object.worldPos(), axis);
      case Scale:
      case BothScales:
        return part(object.scale(), axis);
      case Angle: {
        auto& known = adaptor.m_angles[axis];
        // The first read takes the shorter way round, 350 as -10, so that a line from there does
        // not make nearly a whole turn. After that the remembered number counts: 450 written is
        // 450 read, whatever the object itself reports.
        if (const float angle = part(object.angles(), axis); !known) known = angle > 180 ? angle - 360 : angle;
        return *known;
      }
      case Size:
        return object.hasRect() ? part(vec3(object.size()), axis) : 0;
      case Tone:
        return object.get<Widget>() ? part(object.get<Widget>()->color, axis) : 1;
      case Alpha:
        return alphaOf(object);
    }
    return 0;
  }

  void write(GoAdaptorEx& adaptor, float value) const {
    Object& object = adaptor.object();
    switch (kind) {
      case Place:
        return object.setPos(withPart(object.pos(), axis, value));
      case WorldPlace:
        return object.setWorldPos(withPart(object.worldPos(), axis, value));
      case Scale:
        return object.setScale(withPart(object.scale(), axis, value));
      case BothScales:
        // Both get the same value and z stays. Reading gives x alone, so an uneven scale becomes
        // even with the first write.
        return object.setScale({value, value, object.scale().z});
      case Angle:
        adaptor.m_angles[axis] = value;
        return object.setAngles(withPart(object.angles(), axis, value));
      case Size:
        // Cut to whole units, towards zero: 99.9 is set as 99.
        if (object.hasRect()) object.setSize(vec2(withPart(vec3(object.size()), axis, std::trunc(value))));
        return;
      case Tone:
        if (const auto widget = object.get<Widget>()) partOf(widget->color, axis) = value;
        return;
      case Alpha:
        return setAlpha(object, value);
    }
  }
};

// The table is static, so a writer may keep the pointer for as long as it likes.
const GoAdaptorEx::Property* GoAdaptorEx::find(std::string_view name) {
  using P = Property;
  static constexpr P all[] = {{"x", P::Place, 0},         {"y", P::Place, 1},        {"z", P::Place, 2},
                              {"gx", P::WorldPlace, 0},   {"gy", P::WorldPlace, 1},  {"gz", P::WorldPlace, 2},
                              {"scaleX", P::Scale, 0},    {"scaleY", P::Scale, 1},   {"rotationX", P::Angle, 0},
                              {"rotationY", P::Angle, 1}, {"rotation", P::Angle, 2}, {"scale", P::BothScales},
                              {"color_r", P::Tone, 0},    {"color_g", P::Tone, 1},   {"color_b", P::Tone, 2},
                              {"alpha", P::Alpha},        {"width", P::Size, 0},     {"height", P::Size, 1}};
  for (const P& property : all)
    if (property.name == name) return &property;
  throw Error(text::format("Can't find properties:{0} in object:GoAdaptorEx", {name}));
}

GoAdaptorEx& GoAdaptorEx::of(Ref<Object> object) {
  if (!object) throw Error("goAdaptor src go is null!");
  const auto own = object->get<GoAdaptorEx>();
  return own ? *own : object->add<GoAdaptorEx>();
}

float GoAdaptorEx::get(std::string_view name) { return find(name)->read(*this); }
void GoAdaptorEx::set(std::string_view name, float value) { find(name)->write(*this, value); }

// The lookup happens while the writer is made, so an unknown name throws here and not in the
// middle of a play.
Callback<void(double)> GoAdaptorEx::writer(std::string_view name) {
  return {this, [this, property = find(name)](double value) { property->write(*this, float(value)); }};
}

Target::Writer Target::property(std::string_view name) const {
  // Without a write function the target was made from an object; with one it answers only to the
  // name it was given.
  if (!m_write) return m_adaptor->writer(name);
  if (name != m_name) throw Error(text::format("Can't find properties:{0} in object:{1}", {name, m_name}));
  return m_write;
}

}  // namespace kit
