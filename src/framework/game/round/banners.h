#pragma once

#include "engine/engine.h"

// The words that a round puts across the table.
namespace betting {

// "Place Your Bets", "No More Bets": a band in a colour, with a label. The panel holds both, and fades.
class RoundMessage : public Component {
 public:
  Ref<Panel> panel;
  Ref<Image> BG;
  Ref<Label> label;
  float alpha = 0.8f, fadeInTime = 0.5f, fadeOutTime = 1.5f;  // alpha: of the band

  // With `stay` it begins to fade so many seconds after it has come.
  void show(std::string_view words, Color letters, Color band, float fontSize, float stay = -1);
  void ShowBetMessage();
  void ShowStopBetMessage();
  void showWin(int64_t win, Color letters = {}, Color band = kPurple);  // one that has no show of its own
  void CloseMessage(bool isRightNow);
  bool isShown() const { return panel->object().activeSelf(); }
  static constexpr Color kPurple{162 / 255.f, 0, 253 / 255.f, 1};
  FIELDS(panel, BG, label, alpha, fadeInTime, fadeOutTime)

 protected:
  void onCreate() override { CloseMessage(true); }
};

// Tells whether the server took the bets: a yes for a moment, a no until the game closes it, and for two seconds at
// least, so that it can be read.
class BetResultBanner : public Component {
 public:
  Ref<Object> root;
  Ref<Image> BG;
  Ref<Label> m_BetResultText;
  std::string successText = "id_round_bets_sent", failureText = "id_round_bets_failed";
  bool commonWords = false;  // those of the common string table instead
  float successTime = 2;     // 0: it stays, too
  float fadeTime = 0;        // in and out; above 0 the root needs a Panel
  Color successColor{0, 1, 1, 1}, successBand{0, 0, 1, 0.8f};
  Color failureColor{1, 235 / 255.f, 4 / 255.f, 1}, failureBand{1, 0, 0, 0.8f};

  void ShowBetResult(bool bSuccess, float stay = 0);  // in seconds, if above 0. Dropped until the last one was closed
  void close();
  void closeSuccess();
  void closeFailure();
  FIELDS(root, BG, m_BetResultText, successText, failureText, commonWords, successTime, fadeTime, successColor,
         successBand, failureColor, failureBand)

 protected:
  void onCreate() override;

 private:
  void hide();
  bool m_isShown = false, m_isFailure = false;
  double m_since = 0;
};

// What a player sees who waits for the next round: there at once, and fading when that begins.
class WaitLabel : public Component {
 public:
  Ref<Panel> WaitPanelRoot;
  float fadeTime = 2;

  void startCD();
  void stopCD();
  FIELDS(WaitPanelRoot, fadeTime)
};

}  // namespace betting
