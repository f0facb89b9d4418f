#pragma once

#include "engine/engine.h"

// Gives the Image beside it its picture's own size and pivot, whenever code has changed the picture and asks for it.
class pX_UImageCorrect : public Component {
 public:
  bool ImageCorrectOnAwake = false;

  void ImageCorrect();
  Image& image();
  void show(Ref<Picture> picture) {  // and corrects
    image().picture = picture;
    ImageCorrect();
  }

  FIELDS(ImageCorrectOnAwake)

 protected:
  void onCreate() override;

 private:
  Ref<Image> m_Image;
};
