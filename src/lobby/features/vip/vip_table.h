#pragma once

#include "lobby/features/vip/vip_system.h"

// The badges of the levels, wherever the VIP window shows one.
class VIPBadge : public Component {
 public:
  void show(VIPType, int32_t level);  // on the image beside it
  std::vector<Ref<Picture>> m_LvSprites;
  Ref<Picture> m_RoyalSprite;
  FIELDS(m_LvSprites, m_RoyalSprite)
};

struct DetailContent {
  std::string Text, InfoText{};  // with the second there is a button that shows it
};

// A cell of the table of levels.
class VIPDetailItem : public Component {
 public:
  void SetItem(size_t index, const DetailContent&);
  std::vector<Ref<Picture>> m_BGSpriteList;  // for even and odd rows
  Ref<Label> m_Text;
  Ref<Object> m_InfoBtn;
  FIELDS(m_BGSpriteList, m_Text, m_InfoBtn)
};

// A bubble that goes at the next touch or key.
class VIPDetailTips : public Component {
 protected:
  void onUpdate() override;
};

// Beside a column's scroll view: while the player drags it up or down, the other columns go with it.
class MultipleControlRect : public Component {
 public:
  void SetScrollList(std::vector<Ref<ScrollView>>);

 protected:
  void onLate() override;

 private:
  std::vector<Ref<ScrollView>> m_ControllRects;
  Ref<ScrollView> m_SelfRect;
  bool m_NeedControll = false;
};

// A column of that table: the names of the rows, or what one level needs and gives.
class VIPItem : public Component {
 public:
  void SetupTittle(const VipDetail& lowest, int64_t bonusTime, Object& cell);
  void SetUpItem(VIPType, int32_t level, const VipDetail&, Object& cell);

  Ref<VIPBadge> m_LevelImage;
  Ref<ScrollView> DetailScroll;
  FIELDS(m_LevelImage, DetailScroll)

 private:
  void SetupDetail(const std::vector<DetailContent>&, Object& cell);
};

std::string vipText(const std::string& key);  // what follows "id_VIP_"
