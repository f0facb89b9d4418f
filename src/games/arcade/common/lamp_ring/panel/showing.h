#pragma once

#include "engine/engine.h"

// Small words that all parts of a lamp ring's screen use.
namespace lamp_ring {

// Entry `number` of a list that counts from `first`; none for a number outside it.
template <class T>
Ref<T> numbered(const std::vector<Ref<T>>& list, int number, int first = 1) {
  return size_t(number - first) < list.size() ? list[size_t(number - first)] : nullptr;
}

inline void showPicture(Image& image, const Ref<Picture>& picture) {  // none hides the image
  image.picture = picture;
  image.setEnabled(bool(picture));
}

inline Vec3 evenly(float scale) { return {scale, scale, 1}; }

// These two run evenly, and take the place of whatever moved their target before.
template <class T>
Tween fadeTo(const Ref<T>& widgetOrPanel, float alpha, float secs) {
  tween::killOn(widgetOrPanel);
  return tween::fade(widgetOrPanel, alpha, secs).ease(Ease::Linear);
}
inline Tween grow(Object& object, float from, float to, float secs) {
  tween::killOn(object);
  object.setScale(evenly(from));
  return tween::scale(object, evenly(to), secs).ease(Ease::Linear);
}

}  // namespace lamp_ring
