/*
 * Checks the list of clips once at creation, then answers lookups by tag and name with a linear
 * search. What isn't found comes back as null or an empty picture, not as an error.
 */
#include "games/fish/common/stage/animation_database.h"

#include <algorithm>

REGISTER_COMPONENT(fish::BD2Plus_AnimationDatabase)

namespace fish {

void BD2Plus_AnimationDatabase::onCreate() {
  // A lookup stops at the first group with a tag, so a second one could never be reached.
  for (const BD2Plus_AnimationData& data : animationDataList)
    if (std::ranges::count(animationDataList, data.AnimationTag, &BD2Plus_AnimationData::AnimationTag) > 1)
      throw Error("two groups of clips have the tag " + data.AnimationTag);
  for (BD2Plus_AnimationData& data : animationDataList)
    for (BD2Plus_AnimationClipData& clip : data.ClipList) clip.CatchesUp = m_CatchesUp;
}

// Both names must match exactly, case included. The pointer leads into the database's own list, so
// it holds only while that list is unchanged.
const BD2Plus_AnimationClipData* BD2Plus_AnimationDatabase::GetAnimationClip(std::string_view tagName,
                                                                             std::string_view clipName) const {
  const auto data = std::ranges::find(animationDataList, tagName, &BD2Plus_AnimationData::AnimationTag);
  if (data == animationDataList.end()) return nullptr;
  const auto clip = std::ranges::find(data->ClipList, clipName, &BD2Plus_AnimationClipData::ClipName);
  return clip == data->ClipList.end() ? nullptr : &*clip;
}

Ref<Picture> BD2Plus_AnimationDatabase::Sprite(std::string_view tagName, std::string_view clipName, int frame) const {
  const auto* clip = GetAnimationClip(tagName, clipName);
  // A negative frame turns into a huge size_t and so fails the same test as one past the end.
  return clip && size_t(frame) < clip->Sprites.size() ? clip->Sprites[size_t(frame)] : Ref<Picture>();
}

std::string lowerCase(std::string_view name) {
  std::string lower(name);
  // Changes only A to Z, whatever the locale: "FISH_NEMO" becomes "fish_nemo".
  for (char& c : lower)
    if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
  return lower;
}

}  // namespace fish
