#pragma once

#include "platform/animation/Tween.h"
#include "platform/canvas/controls/ScrollView.h"

namespace tarvello {

/// A horizontal scroll view that comes to rest on whole pages. They are spread evenly from its start to its end.
class PagedList final : public ScrollView {
public:
    int PageCount() const;
    void GoToPage(int page);
    void JumpToStart();

    void OnBeginDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;
    void OnScroll(const Pointer& pointer) override;

    /// The player cannot move it.
    bool IsLocked = false;

private:
    int _page = 0;
    Tween _glide;
};

}  // namespace tarvello
