import { path } from '../../../api/request';
import { amount } from '../../../desk-kit/form/kinds';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { codeTyped, orElse } from '../../../desk-kit/tools/tool';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-network-delays': true;
    'ops-delivery-coverage': true;
  }
}

export const COVERAGE_DELAYS: ToolSection = {
  key: 'coverage-delays',
  label: 'Coverage & delays',
  refresh: ['ops-network-delays'],
  kinds: { dMin: amount },
  once: ['dReason'],
  cards: [
    {
      title: 'Record a delay',
      rows: [
        {
          fields: {
            dScope: 'ROUTE / PUDO / CITY_LAST_MILE',
            dFrom: 'Origin city id',
            dTo: 'Destination city id',
            dPudo: 'PUDO id',
            dCity: 'City id',
            dMin: 'Delay minutes',
            dEnds: 'Ends at (ISO time)',
            dReason: 'Reason',
          },
          actions: [
            {
              label: 'Record',
              variant: 'primary',
              // Without an end it would lengthen the estimates for ever.
              needs: ['dScope', 'dMin', 'dEnds'],
              path: '/operations/network-delays',
              body: {
                scope: codeTyped('dScope'),
                originCityId: 'dFrom',
                destinationCityId: 'dTo',
                pudoId: 'dPudo',
                cityId: 'dCity',
                delayMinutes: 'dMin',
                endsAt: 'dEnds',
                reason: orElse('dReason', ''),
              },
              ok: 'Delay recorded. Estimates include it from now.',
            },
          ],
        },
        {
          fields: { noticeId: 'Delay notice id' },
          actions: [
            {
              label: 'End notice',
              needs: ['noticeId'],
              method: 'DELETE',
              path: (typed) => path`/operations/network-delays/${typed('noticeId')}`,
              ok: 'Delay notice ended.',
            },
          ],
        },
      ],
    },
    {
      title: 'Active delays',
      answer: {
        read: rawRead('/operations/network-delays', 'ops-network-delays'),
        failed: 'Could not load the active delays.',
      },
    },
    {
      title: "One merchant's coverage",
      rows: [
        {
          fields: { merchant: 'Merchant (merchant) id' },
          actions: [
            {
              label: 'Look up',
              variant: 'primary',
              needs: ['merchant'],
              method: 'GET',
              path: (typed) => path`/operations/merchants/${typed('merchant')}/delivery-coverage`,
              show: true,
            },
          ],
        },
      ],
    },
    {
      title: 'Where Vemora delivers',
      answer: {
        read: rawRead('/operations/delivery-coverage', 'ops-delivery-coverage'),
        failed: 'Could not load the coverage.',
      },
    },
  ],
};
