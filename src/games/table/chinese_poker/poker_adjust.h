#pragma once

#include "games/table/chinese_poker/global_resource.h"
#include "games/table/chinese_poker/rules/arrangement.h"

namespace chinese_poker {

Cards randomHand();  // thirteen of the pack

}

// Where the player lays the thirteen cards into the rows: by hand, by combinations that are found in the hand, or by a
// suggestion. The hall opens it for practice, too.
class ChinesePoker_PokerAdjust : public Component {
 public:
  struct Slot {       // a row
    Ref<Object> row;  // moves when back and middle change places
    std::vector<Ref<Image>> places;
    Ref<Image> Bg;
    Ref<Label> Label_, Type;
    Ref<Object> PutInBtn, ClearBtn, ClearOneCardBtn, highlight;
    FIELDS(row, places, Bg, Label_, Type, PutInBtn, ClearBtn, ClearOneCardBtn, highlight)
  };
  struct Suggested {
    Ref<Object> root, chosen;
    Ref<Label> title, types;
    FIELDS(root, chosen, title, types)
  };

  Ref<ChinesePoker_GlobalResource> GlobalResource;
  Ref<Panel> panel;
  std::vector<Slot> PokerSlot;  // back, middle, front
  std::vector<Ref<Image>> HandCard;
  Ref<Object> HandCardRoot, ClearAllOrDone, ClearAll, ChangeBtn, DragonBlock, WaitPokerDoneBlock, ClosePractice;
  Ref<Object> Verdict;  // on what was laid in practice
  Ref<Button> Done;
  std::vector<Ref<Button>> PokerType;  // by combination
  std::vector<Suggested> QuickChoice;
  Ref<Toggle> HandMadeBtn;  // on: combinations in place of suggestions
  Ref<Object> QuickArea, TypeArea;
  Ref<Label> m_RoundNo, AUTO, MANUAL;
  Ref<chinese_poker::CountDownHnd> SortCountDown;
  float handStep = 80, raiseBy = 24;
  Color SlotNameColor_Normal{1, 0.96f, 0.85f, 1}, SlotNameColor_Error{1, 1, 0.65f, 1};
  Color TypeNameColor_Normal{1, 0.85f, 0.3f, 1}, TypeNameColor_Error{1, 1, 0.65f, 1};
  Color PokerColor{1, 0.94f, 0.68f, 1};  // of the cards that make the hand
  Ref<Picture> SlotBg_Normal, SlotBg_Error;
  Event<> done;  // the player is content

  void init();
  void SetRoundNo(uint32_t);
  void SettingHandCard(const chinese_poker::Cards&, std::vector<chinese_poker::Suggestion>);
  void open() { showPanel(panel, true); }
  chinese_poker::Arrangement::Result SendResult();  // and closes

  void Practice();
  bool isPractising() const { return m_PracticeMode; }
  void onClosePractice();

  void onHandCard(int card);
  void UnChooseHandCard();
  void PutInCard(int row);
  void CleanPokerSlot(int row);
  void CleanOnePokerInSlot();
  void SwitchOneByOne(int place);  // ten times the row, and its place there
  void ExChangeMid_BackPokerSlot();
  void OnClearAllBtn();
  void onDone();
  void FastChoose(int combination);
  void onBestResult(int suggestion);
  void onHandMade() { showMode(); }
  FIELDS(GlobalResource, panel, sized(PokerSlot, 3), sized(HandCard, 13), HandCardRoot, ClearAllOrDone, ClearAll,
         ChangeBtn, DragonBlock, WaitPokerDoneBlock, ClosePractice, Verdict, Done, sized(PokerType, 8),
         sized(QuickChoice, 3), HandMadeBtn, QuickArea, TypeArea, m_RoundNo, AUTO, MANUAL, SortCountDown, handStep,
         raiseBy, SlotNameColor_Normal, SlotNameColor_Error, TypeNameColor_Normal, TypeNameColor_Error, PokerColor,
         SlotBg_Normal, SlotBg_Error, done)
  METHODS(onClosePractice, onHandCard, UnChooseHandCard, PutInCard, CleanPokerSlot, CleanOnePokerInSlot, SwitchOneByOne,
          ExChangeMid_BackPokerSlot, OnClearAllBtn, onDone, FastChoose, onBestResult, onHandMade)

 protected:
  void onStart() override;

 private:
  void showAll();
  void showHand();
  void showRows();
  void showButtons();
  void showSuggestions();
  void showMode();
  void lockMode();
  void move(Callback<void()> change);  // the cards fly to where it puts them
  Routine block();
  Routine exchange();
  Routine DragonWow();
  Routine DelayClosePanel();
  std::string verdict() const;

  chinese_poker::Arrangement m_cards;
  std::vector<chinese_poker::Suggestion> m_suggestions;
  std::vector<Vec3> m_rowHomes;
  Vec3 m_placeOfManual;
  std::vector<std::vector<Vec3>> m_placeHomes;
  bool m_PracticeMode = false;
  Run m_block;
};
