#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

// A page of the latest jackpot winners: a tab and a list for each pool, the highest first. All lists are fetched when
// it opens; if one of them fails, the page closes.
class JackpotHistory : public Component {
 public:
  void Loading_Record();
  void DeleteClone();
  void Change_Group(int32_t group);

  Ref<Object> Loading, ShowPage, m_row, m_empty;
  std::vector<Ref<ScrollView>> Group;
  std::vector<Ref<Object>> m_imgSelectGroup;  // marks the tab
  FIELDS(Loading, ShowPage, m_row, m_empty, Group, m_imgSelectGroup)
  METHODS(Loading_Record, DeleteClone, Change_Group)

 protected:
  struct Record {
    std::string JPValue, UserName, CreateTime;  // the amount as it came; the others as they are shown
    int32_t gameID = 0;
    Ref<Label> amount{};
  };
  virtual std::string address() const = 0;
  virtual int32_t firstType() const = 0;  // how the server numbers the lowest pool
  virtual std::string shownAmount(const std::string& received) const { return received; }
  virtual std::string iconFolder() const { return ""; }  // where icons are kept, if they are
  void onCreate() override { DeleteClone(); }

  std::vector<std::vector<Record>> m_records;  // by pool, from the lowest

 private:
  static std::vector<Record> read(const Json& reply);
  Routine API_Connect();
  void build(size_t pool);
  Routine showIcon(int32_t gameID, std::vector<Ref<Image>>);
  size_t now_group = 0;
};

class ReadFortuneJP_Control : public JackpotHistory {
 protected:
  std::string address() const override;
  int32_t firstType() const override { return 1; }
  std::string iconFolder() const override { return "GameIconImage"; }
  void onStart() override;
};

// Its amounts follow the top bar: credits, or what they are worth.
class ReadMegaJP_Control : public JackpotHistory {
 protected:
  std::string address() const override;
  int32_t firstType() const override { return 0; }
  std::string shownAmount(const std::string& received) const override { return worth(received, 0.01); }

 private:
  friend class JackpotHistoryEntry;
  static std::string worth(const std::string& received, double ratio);
  void ChangeJpRecordNum();
};

// Joins the pages to the lobby's top bar, whose jackpot opens them.
class JackpotHistoryEntry : public Component {
 public:
  Ref<ReadMegaJP_Control> m_mega;
  FIELDS(m_mega)

 protected:
  void onCreate() override;

 private:
  void onTopBar();
};
