#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "framework/game/round/bet_book.h"

namespace betting {

class BetBoard;
class BetSeat;

// A layout of bets as it is kept on the device: the areas that hold something, and how much.
struct SaveBet {
  std::vector<int32_t> BetID, BetValue;
  FIELDS(BetID, BetValue)

  static SaveBet of(const BetBook::Bets&);
  static std::string userFolder(), gameFolder();
  static std::string fileOf(int32_t slot);  // of this player in this game: save/<user>/<game id>/gamesave<slot>.save
  void write(const std::string& file);
  static std::optional<BetBook::Bets> read(const std::string& file, size_t areas);  // none: missing or damaged
};

// One slot for a saved layout. It shows one of three faces: save while it is empty, load while the table is, else
// replace. The faces' clicks call _OnSave and LoadSave.
class SaveBetBtn : public Component {
 public:
  int32_t BtnID = 1;
  Ref<Object> FirstSaveObj, LoadObj, ReplaceObj;
  Ref<Panel> Msg;  // with "frame/Massage_Replace Success", "frame/Massage_Hint" and "frame/Massage_Less Money"
  Ref<Sound> _SaveMem, _LoadMem;
  float messageTime = 2, loadFlight = 0;  // the seconds in which loaded chips fly to their areas

  void connect(BetSeat&, const BetBoard&);  // it is open while bets are
  // `place` puts saved bets on the table, through the book's load(), and tells the player of a refusal.
  void connect(const BetBook&, Callback<Refusal(const BetBook::Bets&, Ref<Object> from)> place);
  void setOpen(bool);  // whether its faces can be used
  void _OnSave();
  void LoadSave();
  void CloseMsg();
  FIELDS(BtnID, FirstSaveObj, LoadObj, ReplaceObj, Msg, _SaveMem, _LoadMem, messageTime, loadFlight)
  METHODS(_OnSave, LoadSave, CloseMsg)

 protected:
  void onCreate() override { CloseMsg(); }
  void onUpdate() override;

 private:
  void SwitchSaveBtn();
  void tell(std::string_view message);

  BetSeat* m_seat = nullptr;
  const BetBook* m_book = nullptr;
  Callback<Refusal(const BetBook::Bets&, Ref<Object>)> m_place;
  std::string m_file;
  std::optional<BetBook::Bets> m_saved;
};

}  // namespace betting
