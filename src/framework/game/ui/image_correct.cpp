/*
 * Reads the picture that the Image holds at the time of the call and changes nothing without one;
 * image() looks the Image up itself for callers that come before onCreate.
 */
#include "framework/game/ui/image_correct.h"

REGISTER_COMPONENT(pX_UImageCorrect)

void pX_UImageCorrect::onCreate() {
  m_Image = object().get<Image>();
  if (!m_Image)
    log::write(log::Failure, "GameObject has no RectTransform or Image: " + object().path());
  else if (ImageCorrectOnAwake)
    ImageCorrect();
}

Image& pX_UImageCorrect::image() {
  if (!m_Image) m_Image = object().get<Image>();
  return *m_Image;
}

void pX_UImageCorrect::ImageCorrect() {
  Image& img = image();
  if (!img.picture) return;
  object().setPivot(img.picture->pivot);
  img.nativeSize();
}
