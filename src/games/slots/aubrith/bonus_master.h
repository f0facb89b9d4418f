#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

// The master on his way from town to town: he walks to and fro, and draws his sword when a lamp is hit.
class AUBonusMasterCtrl : public Component {
 public:
  Ref<Skeleton> m_figure;  // Running, HitNormal, HitStage

  void init() { m_figure->play(0, "Running", true); }
  void setHitNormal() { strike("HitNormal"); }
  void setHitStage() { strike("HitStage"); }

  FIELDS(m_figure)

 protected:
  void onEnable() override { start(walk()); }
  void onDisable() override { stopAll(); }

 private:
  void strike(std::string_view pose);
  Routine walk();
};
