#pragma once

#include <memory>
#include <optional>

#include "framework/modular/resource/file_request.h"

namespace plexaMobile::Resource {

enum class AssetType : int32_t { ObjectTemplate, Texture, Sprite, Audio, TextData };

// A job that only the resource module's tick moves on. Ask it each frame, or `co_await *job`.
class LoadAsync : public std::enable_shared_from_this<LoadAsync> {
 public:
  virtual ~LoadAsync() = default;
  void Update();
  bool IsDone() const { return isDone; }
  float progress() const { return m_progress; }
  const std::string& error() const { return m_error; }
  bool isError() const { return !m_error.empty(); }
  operator Wait() const;

 protected:
  virtual bool OnUpdate() = 0;  // true: it still runs
  virtual void OnFinish() = 0;  // what it throws becomes the error
  float m_progress = 0;

 private:
  std::string m_error;
  bool isDone = false;
};

class AssetBundleLoadAsync : public LoadAsync {
 public:
  const std::string bundleName, url;
  Ref<Bundle> assetBundle;

  AssetBundleLoadAsync(std::string name, std::string from);

 private:
  bool OnUpdate() override;
  void OnFinish() override;
  std::optional<FileRequest> request;
};

// Finds an asset by its name alone; the type only decides between two of one name.
class AssetBundleAssetLoadAsync : public LoadAsync {
 public:
  const std::string assetName;
  const AssetType assetType;

  AssetBundleAssetLoadAsync(Ref<Bundle> bundle, std::string name, AssetType type)
      : assetName(std::move(name)), assetType(type), m_bundle(std::move(bundle)) {}
  template <class T>
  Ref<T> GetAsset() const {  // throws before it is done, and when there is no such asset
    if (T* found = dynamic_cast<T*>(&asset())) return found;
    throw Error(assetName + " is an asset of another type");
  }

 private:
  bool OnUpdate() override;
  void OnFinish() override {}
  Thing& asset() const;
  Ref<Bundle> m_bundle;
  Ref<Thing> m_asset;
};

// Brings one file into the local folder, once it is started.
class PatchDataDownloadAsync : public LoadAsync {
 public:
  const std::string url, destination;

  PatchDataDownloadAsync(std::string from, std::string to) : url(std::move(from)), destination(std::move(to)) {}
  void Start();

 private:
  bool OnUpdate() override;
  void OnFinish() override;
  std::optional<FileRequest> _request;
  double m_began = 0;
};

}  // namespace plexaMobile::Resource
