#pragma once

#include <optional>

#include "mapview/MapObjectViewComponent.h"
#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"
#include "social/gifts/CitizenGift.h"

namespace tarvello {

class CitizenGiftAttentionView;
class ICityGiftsService;
class IIconProvider;
class IKivoAnalytics;
class IPlayerProfile;
class IWorldSpaceCanvas;
class ProductFlights;
struct AddRewardItemSignal;

/// Shows the gift that a dwelling's citizens offer. A gift that has been claimed is credited exactly once: when its
/// marker has shrunk away, or when the view is disposed before that.
class CitizenGiftBuildingComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

private:
    void OnGiftsUpdated();
    void Claim(const CitizenGift& gift);
    void ReleaseMarker();
    void Credit(const CitizenGift& gift, Vec3 from) const;

    Inject<ICityGiftsService> jCityGiftService{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<AddRewardItemSignal> jAddRewardItemsSignal{this};
    Inject<ProductFlights> jProductFlights{this};

    Ref<CitizenGiftAttentionView> _activeGiftAttention;
    std::optional<CitizenGift> _claimedGift;
};

}  // namespace tarvello
