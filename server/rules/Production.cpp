/*
 * Starts, times, skips and delivers the jobs of factories, mines and fields, and opens further
 * slots. StartJob and Plant meet in AddJob, which takes the ingredients and sets the end time;
 * CollectJob, SkipJob and Harvest meet in Deliver, which removes the job and credits the product.
 * A building's jobs stand in the order in which they were started, and the queue code relies on
 * that. EndsAt is the time the server goes by, while MovedUp is how much later the game may still
 * show a waiting job.
 */
#include "server/rules/Production.h"

#include <cmath>

#include "server/base/Find.h"
#include "server/rules/Goals.h"
#include "server/rules/Lessons.h"
#include "server/rules/StatusEffects.h"
#include "server/rules/Survey.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

/// Returns the product, if this building can start on it now.
const Product& CheckRecipe(const Game& game, const Building& building, int productId) {
    const Product& product = game.Tables.ProductById(productId);
    Require(product.SourceId == building.TypeId, Status::NotAvailable, "The building does not make this product");
    Require(!building.WorkEndsAt, Status::AlreadyUpgrading, "The building is being worked on");
    game.RequireLevel(product.FromLevel);
    return product;
}

// During the ore lesson a fixed time replaces the one for the building's level.
int JobSeconds(const Game& game, const Building& building, const Product& product) {
    const bool lesson = game.State.TutorialStep == ProduceOreStep;
    return lesson ? game.Tables.TutorialProductionSeconds : product.SecondsAt(game.LevelOf(building));
}

/// In single precision, as the game does it.
double DurationOf(const Game& game, const Building& building, const Job& job) {
    return static_cast<float>(job.Seconds) * (building.Sector == SectorId::Farm ? 1 : WorkTimeFactor(game));
}

bool HasQueue(const Game& game, const Building& building) {
    return game.TypeOf(building).Kind == BuildingKind::Factory;
}

/// The game corrects the time of a waiting job only when its turn comes, and prices a skip by the time that it has.
double EndAsShown(const Game& game, const Building& building, const Job& job) {
    // With nothing unfinished ahead of it, the job is already running and the game has corrected
    // its time, so MovedUp no longer counts.
    const auto isAhead = [&](const Job& other) { return other.Id < job.Id && other.EndsAt > game.ActedAt; };
    return job.EndsAt + (std::ranges::any_of(building.Jobs, isAhead) ? job.MovedUp : 0);
}

// Lays the unfinished jobs end to end from the moment of the action, and makes none of them later.
// Say a job due at 150 is skipped at 100: a 60-second job due at 210 now ends at 160, and its
// MovedUp grows by 50, so that the time the game still shows can be found again.
void MoveQueueUp(const Game& game, Building& factory) {
    double free = game.ActedAt;
    for (Job& job : factory.Jobs) {
        const double end = std::min<double>(job.EndsAt, free + DurationOf(game, factory, job));
        job.MovedUp += job.EndsAt - end;
        job.EndsAt = end;
        free = std::max(free, end);
    }
}

const Job& AddJob(Game& game, Building& building, int slot, const Product& product, int seconds) {
    Pay(game, {.Products = product.Needs});

    Job job{game.NewId(), slot, product.Id, product.Amount, seconds};
    double start = game.ActedAt;
    if (HasQueue(game, building) && !building.Jobs.empty()) {
        const Job& last = building.Jobs.back();
        start = std::max<double>(start, last.EndsAt);
        // The game counts this job on from the last one's uncorrected time, so the difference is
        // passed on. If the last job ends at 100 but is shown at 120, a 30-second job ends at 130
        // and is shown at 150.
        job.MovedUp = EndAsShown(game, building, last) - last.EndsAt;
    }
    job.EndsAt = start + DurationOf(game, building, job);
    return building.Jobs.emplace_back(job);
}

/// The warehouse may overflow: the game has checked for room, and has credited the product already.
void Deliver(Game& game, Building& building, const Job job) {
    // The job is a copy because callers pass an element of this very list, and its fields are
    // still read after the erase.
    std::erase(building.Jobs, job);
    game.State.Produced[job.ProductId] += job.Amount;
    CountTowardsGoals(game, ConditionKind::Produce, job.Amount, {job.ProductId});
    CountTowardsGoals(game, ConditionKind::ProduceAnything, job.Amount);
    CountTowardsGoals(game, ConditionKind::ProducedInAll, job.Amount);
    Grant(game, {.Experience = game.Tables.ProductById(job.ProductId).Experience * job.Amount,
                 .Products = {{job.ProductId, job.Amount}}});
}

// Jobs on fields are passed over, so a crop cannot be collected by its id. Both pointers are null
// when nothing matches, and the one to the job holds only until the building's list changes.
std::pair<Building*, const Job*> FindJob(Game& game, int jobId) {
    for (Building& building : game.State.Buildings) {
        const Job* job = FindBy(building.Jobs, &Job::Id, jobId);
        if (job && game.TypeOf(building).HasSlots()) return {&building, job};
    }
    return {};
}

void RequireSlots(const Game& game, const Building& building) {
    Require(game.TypeOf(building).HasSlots(), Status::NotAvailable, "That is neither a factory nor a mine");
}

void RequireField(const Game& game, const Building& building) {
    Require(game.TypeOf(building).Kind == BuildingKind::Field, Status::NotAvailable, "That is not a field");
}

}  // namespace

const Job& StartJob(Game& game, Building& building, int slot, int productId) {
    RequireSlots(game, building);
    const Product& product = CheckRecipe(game, building, productId);
    const Survey survey(game);
    Require(survey.IsOnRoad(building), Status::NotAvailable, "The building is not on the road");
    Require(survey.IsPowered(building), Status::NoPower, "The building has no power");
    Require(slot >= 1 && slot <= building.OpenSlots, Status::NotAvailable, "The slot is not open");
    // A finished job keeps its slot until it is collected.
    Require(!FindBy(building.Jobs, &Job::Slot, slot), Status::NotAvailable, "The slot is in use");

    return AddJob(game, building, slot, product, JobSeconds(game, building, product));
}

int SecondsLeftOfJob(Game& game, int jobId) {
    const Job* job = FindJob(game, jobId).second;
    return !job || game.IsDue(job->EndsAt) ? 0 : game.SecondsUntil(job->EndsAt);
}

void CollectJob(Game& game, int jobId) {
    const auto [building, job] = FindJob(game, jobId);
    Require(job != nullptr, Status::NotFound, "There is no such job");
    Require(game.IsDue(job->EndsAt), Status::WrongTime, "The product is not ready");
    Deliver(game, *building, *job);
}

void SkipJob(Game& game, Building& building, int slot) {
    RequireSlots(game, building);
    const Job* job = FindBy(building.Jobs, &Job::Slot, slot);
    Require(job != nullptr, Status::NotAvailable, "The slot is empty");

    // The price has to be worked out before the job leaves the queue. Until the tutorial is done,
    // the skip is free.
    const int price = game.SkipPrice(EndAsShown(game, building, *job));
    if (game.State.TutorialStep == TutorialDone) Pay(game, {.Premium = price});
    Deliver(game, building, *job);
    if (HasQueue(game, building)) MoveQueueUp(game, building);
}

void RetimeWaitingJobs(const Game& game, Building& building) {
    if (!HasQueue(game, building)) return;
    // The first unfinished job is the one running, and it keeps its old pace. Those after it take
    // the time of the building's present level, so the level must be raised before this call.
    auto job = std::ranges::find_if(building.Jobs, [&](const Job& job) { return job.EndsAt > game.ActedAt; });
    if (job == building.Jobs.end()) return;
    while (++job != building.Jobs.end()) {
        job->Seconds = game.Tables.ProductById(job->ProductId).SecondsAt(game.LevelOf(building));
    }
    MoveQueueUp(game, building);
}

void SettleJobTimes(Building& building) {
    for (Job& job : building.Jobs) {
        // Rounds up, so that no job is ready before its true time: 160.4 becomes 161.
        job.EndsAt = std::ceil(job.EndsAt);
        job.MovedUp = 0;
    }
}

int OpenSlot(Game& game, Building& building) {
    RequireSlots(game, building);
    Require(building.OpenSlots < game.LevelOf(building).Slots, Status::NotAvailable, "Every slot is open");

    const bool lesson = game.State.TutorialStep == OpenSlotStep && building.OpenSlots == 1;
    // With a SlotPrice of 5, the third slot costs 5 * 2 = 10. In the lesson the second one is
    // free.
    if (!lesson) Pay(game, {.Premium = game.TypeOf(building).SlotPrice * building.OpenSlots});
    return ++building.OpenSlots;
}

void Plant(Game& game, Building& field, int productId) {
    RequireField(game, field);
    const Product& crop = CheckRecipe(game, field, productId);
    Require(field.Jobs.empty(), Status::NotAvailable, "The field is in use");
    AddJob(game, field, 1, crop, crop.Seconds);
}

const Job& CropOf(const Game& game, const Building& field) {
    RequireField(game, field);
    Require(!field.Jobs.empty(), Status::NotAvailable, "Nothing grows on the field");
    return field.Jobs.front();
}

void SkipGrowth(Game& game, Building& field) {
    const int price = game.SkipPrice(CropOf(game, field).EndsAt);
    // Free until the hint is done. The job itself stays, so Harvest must still deliver the crop.
    if (game.State.HintsDone.contains(SkipGrowthHint)) Pay(game, {.Premium = price});
    field.Jobs.front().EndsAt = game.Now;
}

void Harvest(Game& game, Building& field) {
    const Job& crop = CropOf(game, field);
    Require(game.IsDue(crop.EndsAt), Status::WrongTime, "The crop is not ripe");

    Deliver(game, field, crop);
}

}  // namespace tarvello::server
