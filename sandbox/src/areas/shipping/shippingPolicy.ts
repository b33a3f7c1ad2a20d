/*
 * Serves the routes by which operations read and change packing policies and default measurements
 * along the category tree. A category's answer combines its own records with those of the levels
 * on its path. The writes share one order: the category is checked, a reason is demanded, and then
 * cityChanges.save gets the request with two functions, `now` to read the current state and
 * `apply` to change it. Both stores come from the world passed in; nothing is kept here.
 */
import type { NewCategoryMeasurement } from '../../../../operations-app/api/shipping/categoryMeasurements';
import type {
  BaselineRestore,
  NewShippingPolicy,
  PolicyChain,
} from '../../../../operations-app/api/shipping/shippingPolicy';
import { type Area, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { approvingCity } from '../../world/approvingCity';
import { LEAVES, pathTo, settingsIn } from '../../world/shippingPolicies';

/**
 * An empty path is how pathTo reports an unknown category. Callers that drop the result use this
 * purely as a check, so they count on refuse to end the request.
 */
const knownPath = (categoryId = '') => {
  const path = pathTo(categoryId);
  return path.length ? path : refuse(404, `There is no category "${categoryId}".`);
};

/** How the goods of each category are packed, measured and handled. */
export const shippingPolicy: Area = (
  app,
  { cityChanges, shippingPolicies: policies, categoryMeasurements: sizes },
) => {
  app.get('/operations/shipping-policies/global', (c) =>
    c.json<PolicyChain>({
      global: policies.on(null),
      path: [],
      effective: policies.effective(null),
      history: policies.history(null),
    }),
  );

  app.get('/operations/shipping-policies/categories/:id', (c) => {
    const id = c.req.param('id');
    // Each level of the path gets an entry, with null where it has no record of its own; an
    // undefined value would vanish from the JSON.
    return c.json<PolicyChain>({
      global: policies.on(null),
      path: knownPath(id).map((category) => ({
        categoryId: category.id,
        name: category.name,
        policy: policies.on(category.id) ?? null,
        measurementDefault: sizes.find(category.id) ?? null,
      })),
      effective: policies.effective(id),
      history: policies.history(id),
    });
  });

  app.put('/operations/shipping-policies', async (c) => {
    const { person } = c.var;
    const sent = await bodyOf<NewShippingPolicy>(c);
    const { categoryId = null } = sent;
    // A request without a category sets the global policy, so null must skip the category check.
    if (categoryId !== null) knownPath(categoryId);
    const reason = demandReason(sent.reason, 5);
    return c.json(
      cityChanges.save(person, {
        module: 'MEASUREMENTS',
        action: 'SET_SHIPPING_POLICY',
        cityId: approvingCity(person, sent.cityId),
        payload: sent,
        now: () => policies.on(categoryId),
        // Handed over as a function, so building the request changes no policy; the write happens
        // when `apply` is called.
        apply: () =>
          policies.set({
            categoryId,
            settings: settingsIn(sent),
            source: 'OPERATIONS',
            reason,
            by: person.id,
          }),
      }),
    );
  });

  app.post('/operations/shipping-defaults/restore-baseline', async (c) => {
    const { person } = c.var;
    const sent = await bodyOf<BaselineRestore>(c);
    const { categoryId = '' } = sent;
    // There is no global case here, unlike setting a policy: the category must be found before its
    // baseline is restored.
    knownPath(categoryId);
    const reason = demandReason(sent.reason, 5);
    return c.json(
      cityChanges.save(person, {
        module: 'MEASUREMENTS',
        action: 'RESTORE_BASELINE',
        cityId: approvingCity(person, sent.cityId),
        payload: sent,
        now: () => policies.on(categoryId),
        apply: () => policies.restore(categoryId, reason, person.id),
      }),
    );
  });

  app.get('/operations/shipping-policies/gaps', (c) => {
    // A leaf lacks a value when no level on its path has it, so weight and length may come from
    // different levels. With weight null on the leaf and 2 on its parent, `some` stops at the
    // parent and missingWeight is false.
    const lacks = (
      id: string,
      has: (size: { weight_kg?: unknown; length_cm?: unknown }) => boolean,
    ) =>
      !pathTo(id).some((level) => {
        const size = sizes.find(level.id);
        return size !== undefined && has(size);
      });
    // Length alone decides whether the size counts as missing.
    const categories = LEAVES.map(({ id, name }) => ({
      categoryId: id,
      name,
      missingWeight: lacks(id, ({ weight_kg }) => weight_kg !== null),
      missingSize: lacks(id, ({ length_cm }) => length_cm !== null),
    })).filter(({ missingWeight, missingSize }) => missingWeight || missingSize);
    return c.json({ total: categories.length, categories });
  });

  app.get('/operations/shipping-defaults/measurements/:id', (c) => {
    const id = c.req.param('id');
    knownPath(id);
    return c.json({ open: sizes.in(id) });
  });

  // Of categories: those of one product are answered with the measurement alerts.
  app.put('/operations/platform-measurements', async (c) => {
    const { person } = c.var;
    const sent = await bodyOf<NewCategoryMeasurement>(c);
    const { targetId = '', profileKey } = sent;
    knownPath(targetId);
    // The returned text is not used: the reason travels inside `sent`, and the call is made for
    // its refusal.
    demandReason(sent.reason, 5);
    // Worked out before saving, so `apply` merely stores the finished value.
    const value = sizes.changed(sent);
    return c.json(
      cityChanges.save(person, {
        module: 'MEASUREMENTS',
        action: 'SET_MEASUREMENT',
        cityId: approvingCity(person, sent.cityId),
        payload: sent,
        now: () => sizes.find(targetId, profileKey),
        apply: () => sizes.set(targetId, value),
      }),
    );
  });

  app.post('/operations/shipping-defaults/restore-measurements', async (c) => {
    const { person } = c.var;
    const sent = await bodyOf<BaselineRestore>(c);
    const { categoryId = '' } = sent;
    knownPath(categoryId);
    demandReason(sent.reason, 5);
    return c.json(
      cityChanges.save(person, {
        module: 'MEASUREMENTS',
        action: 'RESTORE_MEASUREMENTS',
        cityId: approvingCity(person, sent.cityId),
        payload: sent,
        now: () => sizes.in(categoryId),
        apply: () => sizes.restore(categoryId),
      }),
    );
  });
};
