#pragma once

#include "games/table/ludmire/hand/card_face.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// A card of the machine, in one of its dresses. What takes time ends when the card lies still.
class MainGameCard : public Component {
 public:
  void Visiable(bool beShow) { object().setActive(beShow); }
  virtual void Close() = 0;  // face down, at once
  virtual Routine SlideIn() = 0;
  virtual Routine Open(uint8_t card, bool isFirst) = 0;  // isFirst: of those that are opened together
  virtual Routine SlideOut() = 0;
  virtual Routine DoubleSlidIn() = 0;
  virtual Routine DoubleOpen(uint8_t card) = 0;
  void reset();  // to its place
  FIELDS(app, m_face)

 protected:
  void onCreate() override { m_home = object().pos(); }
  Routine slide(Vec3 from, float secs);
  Routine leave(Vec3 by, float secs);

  Ref<GameApp> app;
  Ref<CardFace> m_face;
  Vec3 m_home;
};

// Slides in, and turns over.
class CardA : public MainGameCard {
 public:
  void Close() override;
  Routine SlideIn() override;
  Routine Open(uint8_t card, bool isFirst) override;
  Routine SlideOut() override;
  Routine DoubleSlidIn() override;
  Routine DoubleOpen(uint8_t card) override { return Open(card, true); }
  FIELDS_ON(MainGameCard, m_back, slideX, doubleSlideY, slideTime, firstOpenTime, openTime, slideOutTime)

 private:
  Ref<Object> m_back;
  float slideX = 700, doubleSlideY = 260;
  float slideTime = 0.3f, firstOpenTime = 0.36f, openTime = 0.26f, slideOutTime = 0.3f;
};

// Rises in a bubble, which bursts.
class CardB : public MainGameCard {
 public:
  void Close() override;
  Routine SlideIn() override { return rise("SD_BubbleUp1"); }
  Routine Open(uint8_t card, bool isFirst) override;
  Routine SlideOut() override;
  Routine DoubleSlidIn() override { return rise("SD_BubbleUp2"); }
  Routine DoubleOpen(uint8_t card) override;
  FIELDS_ON(MainGameCard, m_id, m_bubble, riseY, riseTime, openTime, slideOutTime, doubleCardDelayOpenTime)

 private:
  Routine rise(std::string_view sound);
  Routine burst(uint8_t card, std::string sound, float secs);

  int32_t m_id = 0;  // its place in the hand
  Ref<Image> m_bubble;
  float riseY = -320, riseTime = 0.5f, openTime = 0.3f, slideOutTime = 0.3f, doubleCardDelayOpenTime = 0.4f;
  int m_doubleOpenCounter = 0;
};

// Is there, and is open.
class CardC : public MainGameCard {
 public:
  void Close() override;
  Routine SlideIn() override;
  Routine Open(uint8_t card, bool isFirst) override;
  Routine SlideOut() override { co_await frame(); }
  Routine DoubleSlidIn() override { return SlideIn(); }
  Routine DoubleOpen(uint8_t card) override;
  FIELDS_ON(MainGameCard, m_back, doubleCardDelayOpenTime)

 private:
  Ref<Object> m_back;
  float doubleCardDelayOpenTime = 0.4f;
};

}  // namespace ludmire
