import { errorMessage } from '@vemora/ui';
import { useState } from 'react';
import {
  type C2cDeliveryPreview,
  previewC2cDelivery,
} from '../../../api/personalSales/c2cDeliveryRates';
import {
  type C2cIntercityPreview,
  type C2cRoute,
  previewC2cIntercity,
} from '../../../api/personalSales/personalSalesSetup';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';

type C2cRoutePreview = { local: C2cDeliveryPreview } | { intercity: C2cIntercityPreview };

const CHECKS: Record<'local' | 'intercity', (route: C2cRoute) => Promise<C2cRoutePreview>> = {
  local: async (route) => ({ local: await previewC2cDelivery(route) }),
  intercity: async (route) => ({ intercity: await previewC2cIntercity(route) }),
};

/** Asks what a way between two PUDOs costs. It outlives a look at another view. */
export function useRouteCheck() {
  const form = useForm({ origin: '', destination: '' });
  const [checked, setChecked] = useState<{ route: C2cRoute; answer?: C2cRoutePreview }>();
  const route: C2cRoute = {
    originStationId: form.read('origin') ?? '',
    destinationStationId: form.read('destination') ?? '',
  };
  const check = useWrite({
    of: `${route.originStationId} ${route.destinationStationId}`,
    send: ({ route, way }: { route: C2cRoute; way: keyof typeof CHECKS }) => CHECKS[way](route),
    done: null,
    // A question changes nothing, so a lost answer leaves no doubt.
    failed: (error) => errorMessage(error, 'That did not work.'),
  });
  // An answer about other PUDOs would mislead.
  const fits =
    checked?.route.originStationId === route.originStationId &&
    checked.route.destinationStationId === route.destinationStationId;

  return {
    field: form.field,
    check,
    ready: route.originStationId !== '' && route.destinationStationId !== '',
    run: async (way: keyof typeof CHECKS) => {
      setChecked({ route });
      const sent = await check.run({ route, way });
      if (sent) setChecked({ route, answer: sent.answer });
    },
    answer: fits ? checked.answer : undefined,
  };
}

export type RouteCheck = ReturnType<typeof useRouteCheck>;
