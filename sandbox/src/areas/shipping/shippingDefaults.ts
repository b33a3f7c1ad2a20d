/*
 * Measures how far shipping policies and package sizes reach over the categories, and takes in
 * batches of proposals to fill the gaps. Generating and previewing store no policies or sizes;
 * submitting hands the batch to the city changes, which carry it out through the install function.
 * Generated and installed batches are noted as runs. Coverage is worked out afresh on each
 * request, so it shows a batch once it has been applied.
 */
import type {
  DefaultsBatch,
  DefaultsProposal,
  DefaultsRun,
  GeneratorRequest,
  ShippingCoverage,
} from '../../../../operations-app/api/shipping/shippingDefaults';
import type { HandlingFlag } from '../../../../operations-app/desk-kit/trade/handlingFlags';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CATEGORIES } from '../../data/categories';
import { SEED_VERSION } from '../../data/shippingPolicies';
import { refuse } from '../../refusal';
import { approvingCity } from '../../world/approvingCity';
import { LEAVES, pathTo } from '../../world/shippingPolicies';
import { proposalsFor } from '../../world/shippingProposals';

/**
 * Starts each code at 0 when it first appears: AUTO, AUTO, MEASURE gives AUTO 2 and MEASURE 1.
 * Codes that do not occur have no key at all.
 */
const countBy = <Item>(items: readonly Item[], codeOf: (item: Item) => string) => {
  const counts: Record<string, number> = {};
  for (const item of items) counts[codeOf(item)] = (counts[codeOf(item)] ?? 0) + 1;
  return counts;
};

/** How far policies and sizes reach, and the generator that proposes what is missing. */
export const shippingDefaults: Area = (
  app,
  { cityChanges, shippingPolicies: policies, categoryMeasurements: sizes },
) => {
  const runs: DefaultsRun[] = [];
  // Puts the newest run first. The id is formed before the insertion, so the first run is run-1.
  // Only a baseline install carries the seed version.
  const noteRun = (kind: string, actor: string, summary: DefaultsRun['summary'], at = timeAgo(0)) =>
    runs.unshift({
      run_id: `run-${runs.length + 1}`,
      started_at: at,
      kind,
      status: 'COMPLETED',
      seed_version: kind === 'BASELINE_INSTALL' ? SEED_VERSION : null,
      actor,
      summary,
    });
  // Noted at setup with the policies in force at that moment; later changes do not alter this
  // figure.
  noteRun('BASELINE_INSTALL', 'vemora', { policies: policies.inForce().length }, timeAgo(40 * DAY));

  // Looks from the category upwards and takes the first size found, so a category's own size wins
  // over one set higher up. Undefined means that no level has one.
  const sizeOf = (categoryId: string) =>
    pathTo(categoryId)
      .reverse()
      .map(({ id }) => sizes.find(id))
      .find((size) => size !== undefined);

  function coverage(): ShippingCoverage {
    // Own policies are a part of the covered categories, since a category's path ends with itself.
    // That is why the inherited count below can be a subtraction: 50 covered with 20 of their own
    // leaves 30.
    const own = CATEGORIES.filter(({ id }) => policies.on(id)?.active);
    const covered = CATEGORIES.filter(({ id }) =>
      pathTo(id).some((level) => policies.on(level.id)?.active),
    );
    const leaves = LEAVES.map(({ id, name }) => ({
      id,
      name,
      mode: policies.effective(id).listingMode,
      size: sizeOf(id),
    }));
    // The counts narrow step by step: leaves, those that may be delivered, those with a size. The
    // complete and evident lists are both drawn from the sized ones, but neither contains the
    // other.
    const eligible = leaves.filter(({ mode }) => mode !== 'UNSUPPORTED');
    const sized = eligible.filter(({ size }) => size);
    // Weight and length stand for a full set of measures here; a size with a weight of 0 or none
    // is not complete.
    const complete = sized.filter(({ size }) => size?.weight_kg && size.length_cm);
    // A size counts as evidence if its confidence is HIGH or it is not an estimate, so an estimate
    // of lower confidence is left out. The question marks are for the type checker, as each entry
    // here has a size.
    const evident = sized.filter(({ size }) => size?.confidence === 'HIGH' || !size?.isEstimate);
    const inMode = (mode: string) => evident.filter((one) => one.mode === mode).length;
    // Submitted batches are saved under this module, so one that awaits approval is counted here
    // as one change, however many categories it holds.
    const waiting = cityChanges
      .list({ status: 'PENDING_APPROVAL' })
      .filter(({ module }) => module === 'MEASUREMENTS');
    // The percentage is complete over eligible leaves: 30 of 40 gives 75. An eligible leaf is
    // listed as missing if it has no size or an incomplete one, and as needing evidence only in
    // the modes AUTO and CONFIRM.
    return {
      seedVersion: SEED_VERSION,
      totalCategoryRecords: CATEGORIES.length,
      activeLeaves: leaves.length,
      deliveryEligibleLeaves: eligible.length,
      policyCoverage: {
        withEffectivePolicy: covered.length,
        ownPolicy: own.length,
        inheritedPolicy: covered.length - own.length,
        unconfiguredFallingBackToMeasure: CATEGORIES.length - covered.length,
      },
      listingModes: countBy(leaves, ({ mode }) => mode),
      measurementCoverage: {
        leavesWithDefaults: sized.length,
        evidenceBackedDefaults: evident.length,
        autoReady: inMode('AUTO'),
        confirmReady: inMode('CONFIRM'),
      },
      measurementBaseline: {
        profileVersion: SEED_VERSION,
        withWeight: sized.length,
        eligibleLeaves: eligible.length,
        withDimensions: complete.length,
        estimateCoveragePct: Math.round((100 * complete.length) / eligible.length),
        withAttributeProfiles: eligible.filter(({ id }) =>
          pathTo(id).some((level) => sizes.in(level.id).some(({ selector }) => selector)),
        ).length,
        operationsApproved: sized.filter(({ size }) => !size?.isEstimate).length,
        requiringConfirmation: eligible.filter(({ mode }) => mode === 'CONFIRM').length,
        requiringMeasurementBeforeDispatch: eligible.filter(({ mode }) => mode === 'MEASURE')
          .length,
        bySourceType: countBy(sized, ({ size }) => size?.source_type ?? ''),
        missing: eligible.filter((one) => !complete.includes(one)).map(({ id }) => id),
        invalidProfiles: [],
      },
      pendingApproval: waiting.length,
      openPolicyRowsBySource: countBy(policies.inForce(), ({ source }) => source ?? 'OPERATIONS'),
      integrity: {
        invalidCategoryReferences: [],
        conflictingPolicies: [],
        invalidHandlingFlags: [],
        invalidHandlingRules: [],
      },
      needsEvidence: eligible
        .filter((one) => ['AUTO', 'CONFIRM'].includes(one.mode) && !evident.includes(one))
        .map(({ name }) => ({ name })),
    };
  }

  app.get('/operations/shipping-defaults/coverage', (c) => c.json(coverage()));
  app.get('/operations/shipping-defaults/runs', (c) => c.json({ runs }));

  app.post('/operations/shipping-defaults/generate', async (c) => {
    const answer = proposalsFor(policies, await bodyOf<GeneratorRequest>(c));
    // Notes only the number of proposals; the proposals go back to the caller, who has to submit
    // them.
    noteRun('GENERATE', c.var.person.id, { total: answer.summary.total });
    return c.json(answer);
  });

  app.post('/operations/shipping-defaults/preview-import', async (c) => {
    const { proposals = [] } = await bodyOf<DefaultsBatch>(c);
    return c.json({
      summary: {
        policies: proposals.length,
        measurements: proposals.filter(({ measurement }) => measurement).length,
      },
    });
  });

  // Writes a policy for each proposal and a size for those that carry a measurement, in the order
  // sent, so a category listed twice is set twice. The run is noted after the loop, and if an
  // entry throws, no run is noted while the entries before it stay written.
  function install(proposals: DefaultsProposal[], reason: string, by: string) {
    for (const { categoryId, measurement, handlingFlags, ...proposal } of proposals) {
      policies.set({
        categoryId,
        source: 'GENERATOR',
        reason,
        by,
        settings: {
          listingMode: proposal.listingMode,
          variability: proposal.variability ?? undefined,
          requiredAttributes: proposal.requiredAttributes,
          handlingFlags: handlingFlags as HandlingFlag[],
        },
      });
      // Skips only the size; the policy above has been set already.
      if (!measurement) continue;
      const { weightKg, lengthCm, widthCm, heightCm } = measurement;
      // The spread supplies the rest of the row, such as its id, and must come first so that the
      // proposed weight and lengths replace its values.
      sizes.set(categoryId, {
        ...sizes.changed({ targetId: categoryId }),
        weight_kg: weightKg,
        length_cm: lengthCm,
        width_cm: widthCm,
        height_cm: heightCm,
      });
    }
    noteRun('BATCH_IMPORT', by, { policies: proposals.length });
  }

  app.post('/operations/shipping-defaults/submit', async (c) => {
    const { person } = c.var;
    const { proposals = [], cityId, reason = '' } = await bodyOf<DefaultsBatch>(c);
    // An empty batch is refused before it can become a change that does nothing.
    if (proposals.length === 0) return refuse(400, 'The batch is empty.');
    return c.json(
      cityChanges.save(person, {
        module: 'MEASUREMENTS',
        action: 'IMPORT_SHIPPING_DEFAULTS',
        cityId: approvingCity(person, cityId),
        payload: proposals,
        // One entry per proposal in the same order, with null where the category has no policy of
        // its own; an inherited policy does not count here.
        now: () => proposals.map(({ categoryId }) => policies.on(categoryId)?.policy_id ?? null),
        // The person is taken from the request that submits, so the policies and the run name the
        // sender, even if the change is carried out later.
        apply: () => install(proposals, reason, person.id),
      }),
    );
  });
};
