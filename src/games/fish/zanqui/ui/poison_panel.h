#pragma once

#include "games/fish/common/stage/coordinates.h"

namespace BD2PlusZQ {

// Covers the screen while the player aims the poison fish. The first time it begins with a page that explains that.
class PoisonPanel : public Touch {
 public:
  Callback<void(Vec2 inTheWorld)> _touchCallback;
  Callback<void()> _tutorialCallback;  // touches count from now on

  void ShowTutorial();
  void Close();

  FIELDS_ON(Touch, tutorial, userTouch, txtContinue, timeToShowContinue, m_Coordinates)

 protected:
  void onClick() override;

 private:
  Routine ShowContinueText();
  void DetectUserTouch();

  Ref<Object> tutorial, userTouch, txtContinue;
  float timeToShowContinue = 1;
  Ref<fish::BD2Plus_Coordinates> m_Coordinates;
  bool _firstTimeToPlayGame = true;
};

}  // namespace BD2PlusZQ
