/*
 * Lists a city's handling services and sends new, changed or ended ones to cityChanges. Each
 * change carries a function that reads the service in force and one that applies the change, both
 * working on the shared services. Input is checked before the change is saved, so a refused
 * request leaves no change behind.
 */
import type { NewHandlingService } from '../../../../operations-app/api/pricing/handlingServices';
import { type Area, bodyOf } from '../../area';
import { CITIES } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';

/** What trips with certain goods are charged for. */
export const handlingServices: Area = (app, { cityChanges, handlingServices: services }) => {
  app.get('/operations/handling-services', (c) => {
    const { cityId = '', history } = c.req.query();
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    return c.json({
      services: history === 'true' ? services.in(cityId) : services.inForce(cityId),
    });
  });

  app.put('/operations/handling-services', async (c) => {
    const sent = await bodyOf<NewHandlingService>(c);
    const { cityId = '', code = '', label = '', triggerFlags = [], fee = '' } = sent;
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    // The fee may be left out. Such a service can be saved, but the fee preview refuses trips it
    // applies to until it has a price.
    if (!code || !label || !triggerFlags.length) {
      return refuse(400, 'Give the code, the name and the handling flags.');
    }
    // The service is switched on only by an explicit true; a missing value leaves it off.
    const service: NewHandlingService = {
      cityId,
      code,
      label,
      triggerFlags,
      fee,
      vehicleType: sent.vehicleType ?? null,
      enabled: sent.enabled === true,
      reason: demandReason(sent.reason, 5),
    };
    return c.json(
      cityChanges.save(c.var.person, {
        module: 'SERVICE_AVAILABILITY',
        action: 'SET_HANDLING_SERVICE',
        cityId,
        payload: service,
        // A new service has no id yet, so its code is what ties it to the one in force in the same
        // city.
        now: () => services.inForce(cityId).find((one) => one.code === code),
        apply: () => services.set(service),
      }),
    );
  });

  app.post('/operations/handling-services/:id/end', async (c) => {
    const id = c.req.param('id');
    const reason = demandReason((await bodyOf<{ reason: string }>(c)).reason, 5);
    const cityId = services.cityOf(id) ?? refuse(404, 'This service does not exist.');
    // Used twice: at once, to refuse a service that has ended, and by cityChanges, for which it
    // looks the service up afresh.
    const now = () => services.inForce(cityId).find(({ service_id }) => service_id === id);
    if (!now()) return refuse(409, 'This service has ended already.');
    return c.json(
      cityChanges.save(c.var.person, {
        module: 'SERVICE_AVAILABILITY',
        action: 'END_HANDLING_SERVICE',
        cityId,
        payload: { service_id: id, reason },
        now,
        apply: () => services.end(id),
      }),
    );
  });
};
