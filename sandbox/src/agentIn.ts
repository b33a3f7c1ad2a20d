import { DELIVERY_PARTNERS } from './data/marketplace';
import { refuse } from './refusal';
import { agentIdOf } from './world/fleet';

/** The delivery partner who is meant, by either of their ids. */
export const agentIn = (id = ''): string => {
  const known = Object.keys(DELIVERY_PARTNERS).some((rider) =>
    [rider, agentIdOf(rider)].includes(id),
  );
  return known ? agentIdOf(id) : refuse(400, `There is no delivery partner "${id}".`);
};
