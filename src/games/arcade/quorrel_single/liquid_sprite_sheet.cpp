#include <cmath>

#include "engine/engine.h"

// Runs through the cells of a sheet on the Image beside it, while the picture repeats and drifts.
class HTLiquidSpriteSheetSp : public Component {
 public:
  std::vector<Ref<Picture>> _diffuseTexture;
  int framesPerSecond = 8;
  Vec2 textureSize{1, 1}, scrollSpeed;
  FIELDS(_diffuseTexture, framesPerSecond, textureSize, scrollSpeed)

 protected:
  void onUpdate() override {
    m_time += Clock::dt();
    Image& image = *object().get<Image>();
    image.picture = _diffuseTexture.at(size_t(m_time * framesPerSecond) % _diffuseTexture.size());
    image.window = {float(std::fmod(m_time * scrollSpeed.x, 1)), float(std::fmod(m_time * scrollSpeed.y, 1)),
                    textureSize.x, textureSize.y};
  }

 private:
  double m_time = 0;
};

REGISTER_COMPONENT(HTLiquidSpriteSheetSp)
