#pragma once

#include "games/arcade/common/animal_ring/rules/ring.h"
#include "games/arcade/common/animal_ring/rules/rotation.h"
#include "games/arcade/common/animal_ring/stage/animal_host.h"
#include "games/arcade/common/animal_ring/stage/sound_mgr.h"

namespace animal_ring {

// The backdrop: calm while bets are taken, and washed in the winning colour when the ring has stopped.
class StageBackGround : public Component {
 public:
  Ref<Clips> Background_Outside_GB, Background_Outside_G;
  Ref<Image> m_wash, StreamerGRY_Glow;
  Ref<Object> StreamerGRY;

  void ClearNewTurn();
  void StopBetting();
  void SetDrawing() { Background_Outside_GB->object().setActive(false); }
  void RotateStop(int color);
  FIELDS(Background_Outside_GB, Background_Outside_G, m_wash, StreamerGRY_Glow, StreamerGRY)

 protected:
  void onStart() override { ClearNewTurn(); }
};

// The stage: 24 animals that turn round 24 lamps, the pointer between them, and the winner's dance in the middle.
class AnimalStageControl : public Component {
 public:
  Ref<SoundMgr> SndMgr;
  Ref<Clips> MainCamera;
  Ref<Object> AbutmentRoot, Pointer;
  std::vector<Ref<AnimAnimalHost>> AnimalModelWithAnim;
  std::vector<Ref<Image>> LightDish;
  std::vector<Ref<Picture>> m_vecBright, m_vecDark;  // by SYMBOL_COLOR
  std::vector<Ref<Bones>> m_vecFigure;               // by SYMBOL_ANIMAL
  float m_fRingRadius = 480, m_fDishRadius = 290, DelayOpenDarkLightTime = 0.02f;
  float m_fStepOut = 0.65f;  // the share of the way to the middle that the winner leaps
  Curve animCurve, pointCurve;
  int AnimalTurnSpeed = 6, CurveAnimalSlowTime = 4, CurvePointSlowTime = 4;
  Ref<Clips> Jianguang_Glow;
  Ref<Object> m_ShowAnimalInDisapperEffect, _ShowAnimalInEffect, StageBase;
  Ref<Skeleton> m_dancer;
  Ref<Image> m_base;
  float fWinAnimalShowCcale = 1, fWinAnimalInEffectTime = 1.5f, fWinAnimalDisappear = 3, fWinAnimalShowEffectAni = 3.2f,
        fWinAnimalCameraInTime = 3.5f, fWinAnimalShowDanceAni = 4;

  Stop target;  // read by the runs from their release on

  void ClearNewTurn();
  void ChangeAnimalLight_Dark(Colors);  // the round's lamps come, unlit, one after the other
  void AllAnimalAnimPhaseOne();
  void AllAnimalAnimOff();

  void SetVirtualPlay() { AnimalRotateTool.SetVirtualPlay(), PointRotateTool.SetVirtualPlay(); }
  void SetPlay(bool isFast) { AnimalRotateTool.SetPlay(isFast), PointRotateTool.SetPlay(isFast); }
  void SetStop() { AnimalRotateTool.SetStop(0), PointRotateTool.SetStop(0); }  // at once, as at the start
  bool isTurning() const { return AnimalRotateTool.isPlay() || PointRotateTool.isPlay(); }
  void StopBettingRce() { replay(*Jianguang_Glow); }
  // Ends when both stand. When the pointer does, the colour is called and its lamp is lit.
  Routine comeToRest(int color, bool blinks);
  void SetLightButtonColor(int dish, bool isLit);
  int colorOf(int dish) const { return colorAt(m_colors, dish); }

  void ReadyShowResult(int color);  // all halt, and the winner's light blinks in it
  void MoveWinAnimalIn(int animal, bool isBonus);
  void CameraOutControl();
  void CloseDanceAnimal() { StageBase->setActive(false); }
  Routine finishAnimalJump(std::vector<int> models, bool saysNames);

  FIELDS(SndMgr, MainCamera, AbutmentRoot, Pointer, sized(AnimalModelWithAnim, AnimalMaxNum),
         sized(LightDish, AnimalMaxNum), m_vecBright, m_vecDark, m_vecFigure, m_fStepOut, m_fRingRadius, m_fDishRadius,
         DelayOpenDarkLightTime, animCurve, pointCurve, AnimalTurnSpeed, CurveAnimalSlowTime, CurvePointSlowTime,
         Jianguang_Glow, m_ShowAnimalInDisapperEffect, _ShowAnimalInEffect, StageBase, m_dancer, m_base,
         fWinAnimalShowCcale, fWinAnimalInEffectTime, fWinAnimalDisappear, fWinAnimalShowEffectAni,
         fWinAnimalCameraInTime, fWinAnimalShowDanceAni)

 protected:
  void onStart() override;
  void onFixed() override;
  void onUpdate() override;

 private:
  void showDancer(int animal, bool isGold);

  RatateObjControl AnimalRotateTool, PointRotateTool;
  float _fixedUpdateCounter = 0;
  Colors m_colors;
  Vec3 MainCameraPos, MainCameraRot;
};

}  // namespace animal_ring
