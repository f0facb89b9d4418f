#pragma once

#include "framework/game/core/singleton.h"

// The winners of the fish shooters' events: for each shooter a service that fetches them, a list and its row. A service
// keeps its last list when a fetch fails or brings none.

class Event_BRD3GetRecord : public pX_Singleton<Event_BRD3GetRecord> {
 public:
  struct BRD3EventRecord {
    std::string UserName, JPValue, CreateTime;
    FIELDS(UserName, JPValue, CreateTime)
  };
  Routine GetBRD3EventRecord();
  static std::string GetImageSite(const std::string& folder, const std::string& file);  // of the event's pictures

  static inline std::string m_sUrl;  // from the version list
  static inline int32_t m_iPromoteRoundNumber = 0;
  std::vector<BRD3EventRecord> m_vecBRD3EventRecord;
};

class Event_BRD4GetRecord : public pX_Singleton<Event_BRD4GetRecord> {
 public:
  struct BRD4EventRecord {
    std::string PlayerAccount, CreateTime;
    int32_t Prize = -1, Amonut = 0;
    FIELDS(PlayerAccount, CreateTime, Prize, Amonut)
  };
  Routine GetEventRecord();

  static inline int32_t m_iPromoteRoundNumber = 0;  // from the version list
  std::vector<BRD4EventRecord> m_vecBRD4EventRecord;
};

class Event_BRD3RecordObj : public Component {
 public:
  void SetInfo(const std::string& time, const std::string& player, const std::string& win);
  Ref<Label> m_txtTime, m_txtPlayer, m_txtWin;
  FIELDS(m_txtTime, m_txtPlayer, m_txtWin)
};

class Event_BRD4RecordObj : public Event_BRD3RecordObj {
 public:
  void SetInfo(const std::string& time, const std::string& player, const std::string& prize, const std::string& win);
  void ChangeImage(int32_t itemType, Ref<Picture>);
  Ref<Image> m_imgPrize, m_imgBG;
  std::vector<Ref<Picture>> m_sprPrize;
  FIELDS_ON(Event_BRD3RecordObj, m_imgPrize, m_imgBG, sized(m_sprPrize, 3))
};

// What both lists share; their templates are notices/brd3_records and notices/brd4_records.
class EventRecordList : public Component {
 public:
  Ref<Object> m_goRecordListUI, m_rtRecordContent, m_goRecordObjOri, m_goLoading, m_goNoWinTxt;
  FIELDS(m_goRecordListUI, m_rtRecordContent, m_goRecordObjOri, m_goLoading, m_goNoWinTxt)

 protected:
  void showLoading(bool);
  void clearRows(size_t places);
  Object& rowAt(size_t place);
};

class Event_BRD3RecordRood : public EventRecordList {
 public:
  void GetRecord();
  std::vector<Ref<Object>> m_lines;  // between the columns
  FIELDS_ON(EventRecordList, m_lines)

 private:
  Routine fill();
};

class Event_BRD4RecordRood : public EventRecordList {
 public:
  void Toggle(bool isOpen);

 private:
  void loadPrizePictures();
  Routine GetRecord();
  bool m_bSetImage = false;
};
