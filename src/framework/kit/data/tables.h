#pragma once

#include "engine/assets/asset.h"
#include "framework/kit/data/data_sheet.h"

namespace kit {

// A sheet of the scene, read when its object is created. A game waits until all of them are read; one that can't be
// read has said why, and stays as it is.
class SheetComponent : public Component {
 public:
  bool beInit() const { return m_beInit; }
  FIELDS(m_csvFile)

 protected:
  Ref<TextAsset> m_csvFile;
  bool m_beInit = false;
};

// The scene's one table of its kind: derive, and register the derived class.
template <class K, class T>
class CSVDataMap : public SheetComponent {
 public:
  static Ref<CSVDataMap> instance() { return s_instance; }
  const std::map<K, T, std::less<>>& map() const { return m_map; }

  template <class Key>
  static const T& row(const Key& key) {
    const auto found = s_instance->m_map.find(key);
    if (found == s_instance->m_map.end())
      throw Error(text::format("{0} has no row {1}", {s_instance->m_csvFile->name, key}));
    return found->second;
  }

 protected:
  void onCreate() override {
    if (s_instance) throw Error("singleton object duplicate created!");
    if (!m_csvFile) return;
    m_map = DataSheet::CreateFromCSV<K, T>(*m_csvFile);
    s_instance = this;
    m_beInit = true;
  }

 private:
  static inline Ref<CSVDataMap> s_instance;
  std::map<K, T, std::less<>> m_map;
};

// The scene's one record of tuning values.
template <class T>
class DataSet : public SheetComponent {
 public:
  static Ref<DataSet> instance() { return s_instance; }
  const T& data() const { return m_data; }

 protected:
  void onCreate() override {
    if (s_instance) throw Error("data set singleton object duplicate created! type: " + object().name);
    if (!m_csvFile) return;
    m_data = DataSheet::CreateSetFromCSV<T>(*m_csvFile);
    s_instance = this;
    m_beInit = true;
  }

 private:
  static inline Ref<DataSet> s_instance;
  T m_data{};
};

}  // namespace kit
