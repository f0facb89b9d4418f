/*
 * Carries one track's value at a given second into the world. The constructor looks up the target
 * once and keeps it, with a pointer to the track, which must therefore outlive the Mover. move()
 * then picks the key and sends numbers to writeField() or writeObject(), where a weight can blend
 * them, and anything else to writeText(), where the weight has no say.
 */
#include "engine/motion/mover.h"

#include <algorithm>

#include "engine/assets/loader.h"
#include "engine/assets/value.h"
#include "engine/core/world.h"

namespace eng {

Mover::Mover(const Controller::Content::Track& t, Object& from) : m_track(&t) {
  const scene::Call call{t.of == "." ? "" : t.of, t.type, {}};
  Thing& target = scene::targetOf(call, from, {world::tops(), {}});
  if (t.type == "Object") {
    m_object = dynamic_cast<Object*>(&target);
    return;
  }
  m_component = dynamic_cast<Component*>(&target);
  // "enabled" may be missing among the fields: m_field.type then stays null, which numeric() and
  // writeText() take as the sign for the component's own switch.
  const Fields fields = fieldsOf(target);
  if (const Field* f = fields.find(t.field))
    m_field = *f;
  else if (t.field != "enabled")
    throw Error(t.type + " has no field " + t.field);
}

void Mover::move(float second, const std::string& folder, float weight) {
  if (!m_object && !m_component) return;
  const MotionKey& from = keys::before(m_track->keys, second);
  if (from.count == 0 || !numeric()) {
    // Text is written once as its key is reached, not in every frame, so what others set in
    // between stays until the next key.
    if (m_written != &from) writeText(from.text, folder);
    m_written = &from;
    return;
  }
  const std::array<float, 4> now = keys::numbersAt(m_track->keys, second);
  if (m_object)
    writeObject({now.data(), from.count}, weight);
  else
    writeField({now.data(), from.count}, weight);
}

bool Mover::numeric() const {
  if (m_object) return m_track->field != "active";
  if (!m_field.type) return false;
  const FieldType::Kind k = m_field.type->kind;
  return k == FieldType::Int || k == FieldType::Float || k == FieldType::Floats;
}

void Mover::writeField(Numbers n, float weight) {
  // The blend starts from what stands there now, so repeated calls add up: with weight 0.5 towards
  // 100, a 0 becomes 50, then 75.
  const auto mixed = [weight](float was, float to) { return weight < 1 ? lerp(was, to, weight) : to; };
  if (m_field.type->kind != FieldType::Floats) return m_field.setNumber(mixed(float(m_field.number()), n[0]));
  auto* floats = static_cast<float*>(m_field.data);
  // Only as many floats are written as both sides have; the rest of the field keeps its values.
  for (size_t i = 0; i < std::min(n.size(), size_t(m_field.type->bytes / 4)); ++i) floats[i] = mixed(floats[i], n[i]);
}

void Mover::writeObject(Numbers n, float weight) {  // as a scene writes the same attributes
  const auto or_ = [&](size_t i, float otherwise) { return i < n.size() ? n[i] : otherwise; };
  const auto mixed = [weight](Vec3 was, Vec3 to) { return weight < 1 ? lerp(was, to, weight) : to; };
  const std::string& f = m_track->field;
  Object& o = *m_object;
  if (f == "at" || f == "anchored") {
    o.setPos(mixed(o.pos(), {n[0], or_(1, o.pos().y), or_(2, o.pos().z)}));
  } else if (f == "angles") {
    // One number is a turn about z, so "95" means (0, 0, 95); two are x and y, with z at 0.
    const Vec3 angles = n.size() == 1 ? Vec3{0, 0, n[0]} : Vec3{n[0], n[1], or_(2, 0)};
    if (weight < 1)
      o.setTurn(slerp(o.turn(), turnBy(angles), weight));
    else
      o.setAngles(angles);
  } else if (f == "scale") {
    o.setScale(mixed(o.scale(), {n[0], or_(1, n[0]), or_(2, 1)}));
  } else if (f == "size") {
    o.setSize(vec2(mixed(vec3(o.size()), {n[0], or_(1, n[0])})));
  } else if (f == "pivot") {
    o.setPivot(vec2(mixed(vec3(o.pivot()), {n[0], or_(1, n[0])})));
  } else {
    throw Error("no track can move an object's " + f);
  }
}

void Mover::writeText(const std::string& text, const std::string& folder) {
  // Only the exact word "true" switches on; any other text switches off.
  if (m_object && m_track->field == "active") return m_object->setActive(text == "true");
  if (m_object) throw Error("no track can change an object's " + m_track->field + " to '" + text + "'");
  if (!m_field.type) return m_component->setEnabled(text == "true");
  if (m_field.type->kind != FieldType::Link) return readValue(m_field, text);
  m_field.type->set(m_field.data, text == "none" ? nullptr : assets::find(folder, text, *m_field.type->target).get());
}

}  // namespace eng
