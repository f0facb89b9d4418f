#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/quibb9/game_client.h"

namespace Quibb9 {

class Q9_BetMgr;

// A chip: one of the bar's, for a stake that can be chosen, or a small one on the table.
class Q9_ChipBaseCtrl : public Component {
 public:
  enum ChipType { Big_Stand, Big_Lie, Small_Player, Small_Bet, Small_Banker };
  Ref<Q9_BetMgr> chips;  // has their pictures
  Ref<Label> m_ChipTxt;
  Ref<Image> m_ChipBg, m_DisableMask;
  Ref<Object> m_ChooseLight;
  Event<int> clicked;  // with its id

  void Set(int chipId, ChipType);  // a place on the ladder, of a big one among the stakes
  void Active(bool active);
  void OnClick() { clicked(m_iChipId); }
  int amount() const { return m_iAmount; }
  ChipType type() const { return m_Type; }
  bool IsEnable() const { return m_bEnable; }
  FIELDS(chips, m_ChipTxt, m_ChipBg, m_DisableMask, m_ChooseLight)
  METHODS(OnClick)

 private:
  int m_iAmount = 0, m_iChipId = 0;
  ChipType m_Type = Big_Lie;
  bool m_bEnable = true;
};

// Every amount that changes hands, as chips that lie at its seat or fly between the seats and the banker.
class Q9_BetMgr : public Component {
 public:
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_ChipBaseCtrl, m_ChipPool;
  std::vector<Ref<Object>> m_ChipEndPos;      // by seat, the banker's last
  std::vector<Ref<Object>> m_LoseChipPosAry;  // before the banker, ten for each seat
  std::vector<Ref<Picture>> m_BigStandChipSpriteAry, m_BigLieChipSpriteAry, m_SmallChipSpriteAry;  // by the ladder
  Event<> settled;

  void PlayerBet(int32_t seat, Ref<Object> parent, int32_t amount);
  void DestroyPlayerChip(int32_t seat);
  void DoResult();
  void clear();
  int count(int32_t seat) const { return int(m_chipBaseListAry[size_t(seat)].size()); }
  FIELDS(client, sounds, m_ChipBaseCtrl, m_ChipPool, sized(m_ChipEndPos, Q9_Protocol::kSeats + 1),
         sized(m_LoseChipPosAry, 10 * Q9_Protocol::kSeats), sized(m_BigStandChipSpriteAry, 10),
         sized(m_BigLieChipSpriteAry, 10), sized(m_SmallChipSpriteAry, 10))

 protected:
  void onCreate() override { m_ChipBaseCtrl->setActive(false); }

 private:
  using Chip = Ref<Q9_ChipBaseCtrl>;
  using Chips = std::vector<Chip>;
  Chips& at(int32_t seat) { return m_chipBaseListAry[size_t(seat)]; }
  void CreateChip(int32_t seat, int32_t amount, Q9_ChipBaseCtrl::ChipType, bool isUsePreChip, bool isPlayerGive);
  void PlayerGiveChip(const PlayerDrawInfo&);
  void SetLoseChipPosList();
  int nextPlace();
  Routine PlayerBetAnim(Chips, Ref<Object> parent);
  Routine BankerGiveChipHandle();

  std::array<Chips, Q9_Protocol::kSeats + 1> m_chipBaseListAry;
  std::vector<int> m_LoseChipPosList;  // places that are free, in a random order
};

}  // namespace Quibb9
