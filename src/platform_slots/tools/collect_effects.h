#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/scene/scene.h"

// For what is collected. All places are the world's.
namespace QEB_GAME_EX {

// Flies one object to a place, straight or in a bow, and shows another one there.
class CollectMoveEffectCtrl : public Component {
 public:
  ENUM(MoveBezierType, int32_t, StraightLine, LeftBezier, RightBezier, TopBezier, DownBezier)
  struct Flight {  // what it names holds for later flights, too
    std::optional<Vec3> start{};
    std::optional<float> duration{};
    std::optional<MoveBezierType> line{};
  };
  void ShowFly(Vec3 end, Callback<void()> landed, const Flight&);

  Ref<Object> m_FlyEffect, m_EndEffect;
  float m_MoveDuration = 0.5f, m_DelayToHideAllTime = 1;  // -1: both stay
  float m_MoveLineOffset = 0;                             // of the bow, beyond the box around start and end
  bool m_IsRememberStartPosition = false;
  Ease::Kind m_MoveEaseType = Ease::Linear;
  MoveBezierType m_MoveLineType = StraightLine;
  std::string m_FlyAudioKey, m_EndAudioKey;
  FIELDS(m_FlyEffect, m_EndEffect, m_MoveDuration, m_DelayToHideAllTime, m_MoveLineOffset, m_IsRememberStartPosition,
         m_MoveEaseType, m_MoveLineType, m_FlyAudioKey, m_EndAudioKey)

 protected:
  void onCreate() override;

 private:
  void OnFlyEnd(Vec3 at);
  void OnNeedHideAll();
  Vec3 m_OriginPos;
};

// A stream of icons, one after the other: straight to the end, or along the ways in turn.
class IconFlyer : public Component {
 public:
  struct Way {
    std::vector<Vec3> points;
    FIELDS(points)
  };
  void Play(Vec3 end, Ref<Object> parent, Ref<Pool> pool) { Play(object().worldPos(), end, parent, pool); }
  void Play(Vec3 start, Vec3 end, Ref<Object> parent, Ref<Pool>);

  Event<IconFlyer&> Event_OneIconFinished, Event_Finished;
  Ref<Object> IconPrefabs;
  int32_t IconAmount = 0;
  float OneFlyTime = 1, SpacingTime = 0.1f;
  Ease::Kind FlyEase = Ease::InCirc;
  std::vector<Way> WaysAry;
  FIELDS(IconPrefabs, IconAmount, OneFlyTime, SpacingTime, FlyEase, WaysAry)

 private:
  int32_t m_FinishedIcon = 0;
};

// Amounts that pop up at an anchor, one above the other while several show, drift and fade.
class ShowPlusValueTextCtrl : public Component {
 public:
  void Init(Vec3 anchor) { m_TargetPostion = anchor, m_ObjectExistList.clear(); }
  void ShowText(const std::string& value, int level);

  Ref<Object> m_TextPrefabs, m_TextRoot, m_TargetObject;
  Ref<Pool> m_Pool;
  Vec3 m_DistanceEveryObj, m_DriftPosition;
  float m_ExistDuration = 1, m_FadeOutDuration = 0;
  std::vector<Ref<Font>> m_TextFontAry;  // these two by level
  std::vector<Color> m_TextColorAry;
  FIELDS(m_TextPrefabs, m_TextRoot, m_TargetObject, m_Pool, m_DistanceEveryObj, m_DriftPosition, m_ExistDuration,
         m_FadeOutDuration, m_TextFontAry, m_TextColorAry)

 protected:
  void onCreate() override;
  virtual void CustomTextStyle(Label&, int /*level*/) {}

 private:
  Vec3 m_TargetPostion;
  std::vector<double> m_ObjectExistList;  // until when each place is taken
};

}  // namespace QEB_GAME_EX
