#pragma once

#include "games/arcade/plovett/lights.h"

// The two shutters over the middle of the dial.
class Pvt_Gate : public Component {
 public:
  static constexpr float kOpenTime = 0.5f, kTurnTime = 0.8f;
  Ref<lamp_ring::SoundMgr> SndMgr;
  Ref<Object> m_goHalves;
  Ref<Image> m_GateUp, m_GateDown, m_GateGlow;

  void SetToBegin();
  void turn();
  void open();
  void setMaterial(Ref<Material> material) { m_GateUp->material = m_GateDown->material = material; }
  FIELDS(SndMgr, m_goHalves, m_GateUp, m_GateDown, m_GateGlow)
};

// Behind the gate: the car that has won, in its colour.
class Pvt_AwardNorShowEffect : public Component {
 public:
  Ref<Pvt_Gate> gate;
  Ref<Object> m_goCar;
  Ref<Image> m_CarTexture, m_CarNotChange;
  std::vector<Ref<Picture>> m_CarChangeTextureList, m_CarNoChangeTextureList;

  static Color colourOf(int colorIndex);
  void ShowAward(int carIndex, int colorIndex);
  void SetToBegin() { m_goCar->setActive(false); }
  FIELDS(gate, m_goCar, m_CarTexture, m_CarNotChange, sized(m_CarChangeTextureList, lamp_ring::kFigures),
         sized(m_CarNoChangeTextureList, lamp_ring::kFigures))
};

// A copy of the lamp that has won turns over it, its odds come in, and the small lights sweep round the dial.
class Pvt_AwardNorHnd : public Component {
 public:
  Ref<Pvt_MerryLightHnd> ring;
  Ref<Object> m_go, m_effectLight, m_goCircleLightAward;
  Ref<Image> m_AwardBg, m_AwardLogo;
  Ref<Label> m_txtOdds;

  Routine showResult(lamp_ring::PrizeItem);
  void clear();
  FIELDS(ring, m_go, m_effectLight, m_goCircleLightAward, m_AwardBg, m_AwardLogo, m_txtOdds)

 private:
  void turnCopy(const lamp_ring::PrizeItem&);
  Routine sweep();
  Routine blink();
  void showMiniLights(int distance, bool isOn);
};
