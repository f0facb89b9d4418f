#pragma once

#include "games/table/chinese_poker/avatar_base.h"
#include "games/table/chinese_poker/effects.h"

// The four seats, the player's own first and the others in their order, and what they show when the hands are compared.
class ChinesePoker_AvatarControl : public Component {
 public:
  struct RESULT_INFO {  // a player's line in the result
    Ref<table::Portrait> portrait;
    Ref<Label> m_ID, m_Money;
    Ref<Image> m_WinFrame, plate;
    FIELDS(portrait, m_ID, m_Money, m_WinFrame, plate)
  };
  enum UPDATE_TYPE { SORTING, OTHER };
  enum PokerClip { Shuffle, Deal };

  Ref<ChinesePoker_GlobalResource> GlobalResource;
  Ref<chinese_poker::Effects> effects;
  std::vector<Ref<ChinesePoker_AvatarBase>> m_PlayerSeat;  // by place
  std::vector<RESULT_INFO> m_PlayerResult;                 // by seat
  Ref<Object> m_PokerAnimation;                            // in the middle of the table
  std::vector<Ref<Object>> m_PokerAniClip;                 // what it shows
  Ref<table::EmojiMenu> emojis;
  Ref<Toggle> emojiButton;  // opens the emojis
  Ref<Object> emojiWindow;

  void PlayerIn(bool JoinHalfway);
  void PlayerUpdate(UPDATE_TYPE);
  void SetMasterMoney(int32_t);
  void AddMasterMoney(int32_t);
  void DealAllPoker();
  void playPokerAnimation(PokerClip);
  void ClearNoPlayerPoker();
  void ClearTable();
  ChinesePoker_AvatarBase& master() const { return *m_PlayerSeat[0]; }
  ChinesePoker_AvatarBase& seat(int id) const { return *m_PlayerSeat[size_t(data().placeOf(id))]; }
  std::vector<int> seated() const;    // seats with a player
  std::vector<int> compared() const;  // and with a hand

  Routine OpenPoker(int row);
  Routine OpenDragon();
  Routine OpenQuick(int seat);
  Routine PlayHomeRun();
  Routine PlayGun();

  void onEmojiButton() { emojiWindow->setActive(emojiButton->on); }
  FIELDS(GlobalResource, effects, sized(m_PlayerSeat, 4), sized(m_PlayerResult, 4), m_PokerAnimation,
         sized(m_PokerAniClip, 2), emojis, emojiButton, emojiWindow)
  METHODS(onEmojiButton)

 protected:
  void onStart() override;

 private:
  ChinesePoker_GameData& data() const { return GlobalResource->server->data; }
  const ChinesePoker_PlayerWinInfo& winInfo(int seat) const {
    return data().m_DrawingInfo->m_vecAllPlayerWinInfo[size_t(seat)];
  }
  bool beats(int seat, int other, int row) const;
  static int opponent(int seat, int k) { return (seat + k + 1) % ChinesePokerProtocol::kSeats; }
  std::vector<Vec3> placesOfOpponents(int seat) const;
  void prepareHands(int seat);
  void markWins(int seat, int row);
  Routine ShowStar(int seat, int count, bool isFirst);
  Routine ShowOddsSound();
  void SendEmoji(int emoji);
  void EmojiDisable(bool disable);
  void showEmojiButton();

  bool EmojiStatus = false;  // the phase allows them
};
