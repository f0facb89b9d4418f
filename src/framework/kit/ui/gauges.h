#pragma once

#include "engine/engine.h"

// What developers see over a game, and players of a release build never do.
namespace kit {

// A stopwatch by real time. It counts only while it is on show.
class Timer : public Component {
 public:
  void Init(bool beEnable);
  void Start();  // from zero
  void Stop() { m_beStart = false; }
  void Reset() { m_passTime = 0; }
  std::string Print(std::string_view title) const;
  FIELDS(m_container, m_label)

 protected:
  void onUpdate() override;

 private:
  Ref<Object> m_container;
  Ref<Label> m_label;
  double m_startTime = 0, m_passTime = 0;
  bool m_beStart = false;
};

// The frames of the last second.
class FPSCtl : public Component {
 public:
  void EnableFPS(bool be);
  FIELDS(m_fpsText)

 protected:
  void onCreate() override { EnableFPS(false); }
  void onUpdate() override;

 private:
  Ref<Label> m_fpsText;
  float m_sumTimes = 0;
  int32_t m_updateCounter = 0;
};

// Tells whether a game's downloaded scene is the one that its code was built with.
class AutoVersion : public Component {
 public:
  bool DoCheck(std::string_view CLIENT_CODE_VERSION);
  std::string CLIENT_ASSET_VERSION;  // none: the code's
  FIELDS(CLIENT_ASSET_VERSION, m_container, m_codeVersion, m_assetBundleVersion)

 protected:
  void onCreate() override { m_container->setActive(false); }

 private:
  Ref<Object> m_container;  // the warning
  Ref<Label> m_codeVersion, m_assetBundleVersion;
};

}  // namespace kit
