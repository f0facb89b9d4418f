#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// Keeps a card, or lets it go: a touch on the card, and the mark below it.
class HoldBtn : public Component {
 public:
  Tween Fadein() { return m_mark->fade(true); }
  void Fadeout() { m_mark->fade(false); }
  void Hide() { m_mark->show(false); }
  void Confirmed();
  FIELDS(app, m_id, m_touch, m_mark, confirmBy)

 protected:
  void onStart() override;

 private:
  void toggle();

  Ref<GameApp> app;
  int32_t m_id = 0;  // the card's place
  Ref<Touch> m_touch;
  Ref<Fading> m_mark;
  float confirmBy = 0.2f;  // it grows by so much for a moment
};

// The marks of the hand, a set for each of the machine's dresses.
class MainViewCtl : public Component {
 public:
  bool beEnableHoldBtn = false;
  void HideHoldBtns();
  Routine FadeinHoldBtns();  // those of the cards that are held; so do the others
  void ConfrimHoldBtns();
  void FadeoutHoldBtns();
  FIELDS(app, m_holdBtns)

 private:
  std::vector<Ref<HoldBtn>> held() const;

  Ref<GameApp> app;
  std::vector<Ref<HoldBtn>> m_holdBtns;  // the five of the basic dress and the sea, then those of the third one
};

}  // namespace ludmire
