#pragma once

#include "engine/engine.h"

namespace eng {
struct Sound;
}

// What the bars ask of the application around them. It derives from this and puts its own in place as it starts. A game
// that runs by itself has this one: no session, no settings, and messages go to the log.
class BarHost {
 public:
  enum Text : uint8_t { Credit, Currency, CoinNotEnough, AskUnbind, Unbound };
  enum Page : uint8_t { GameHistory, LobbyHistory, Deposit, Withdraw, QrCode, LiveChat };
  enum Contact : uint8_t { LiveChatAddress, TelegramAddress, WhatsAppAddress, HomePage };

  static BarHost& get();
  static void set(BarHost*);  // none: the plain one again
  virtual ~BarHost() = default;

  virtual std::string text(Text) const { return ""; }                          // "": what the scene says stays
  virtual std::string setting(std::string_view /*path*/) const { return ""; }  // "/ConfigSetting/Ratio"
  virtual std::string address(Contact) const { return ""; }

  virtual bool hasSession() const { return false; }
  virtual bool isFreePlay() const { return false; }
  virtual void leaveGame() {}          // back to the lobby
  virtual void setHomeLocked(bool) {}  // the back key then says that a game is in progress
  virtual void mute(bool /*soundAndMusic*/) {}
  virtual void playClick() {}  // on channel 0, like the next one
  virtual void play(Ref<Sound>) {}
  virtual void open(Page, std::string_view /*address*/ = "") {}
  virtual void warn(std::string_view message);  // a box with one button, which a critical one replaces
  virtual void tell(std::string_view message, Callback<void()> yes = {});  // critical; with `yes`: a question
  virtual void countPlay(int32_t /*level*/, int32_t /*bet*/, int32_t /*win*/, bool /*turbo*/) {}  // for the statistics
};
