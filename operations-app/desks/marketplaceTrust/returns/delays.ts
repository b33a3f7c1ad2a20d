import { path } from '../../../api/request';
import { amount, yesNo } from '../../../desk-kit/form/kinds';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { always, orElse, orStored } from '../../../desk-kit/tools/tool';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-package-delays': true;
    'ops-milestone-rules': true;
  }
}

const delays = rawRead('/operations/package-delays', 'ops-package-delays');
const milestoneRules = rawRead('/operations/tracking-milestone-rules', 'ops-milestone-rules');

const delay = (typed: (field: string) => string) =>
  path`/operations/package-delays/${typed('delay')}`;

const itsDelay = asSeen(delays, recordWith({ delayId: 'delay' }));

export const DELAYS: ToolSection = {
  key: 'delays',
  label: 'Delays',
  refresh: ['ops-package-delays', 'ops-milestone-rules'],
  kinds: { hours: amount, grace: amount, scans: yesNo },
  once: ['reason', 'etaFrom', 'etaTo', 'dnote'],
  cards: [
    {
      title: 'Delayed parcels',
      note: '"Delayed" is shown next to the parcel\'s status. A delay opens when the next record is overdue for that step and closes when the parcel moves on. MISSED_MILESTONE means no cause is recorded yet.',
      answer: {
        read: delays,
        failed: 'Could not load the delayed parcels.',
      },
    },
    {
      title: 'Record a cause or a new estimate',
      rows: [
        {
          fields: {
            delay: 'Delay id',
            reason: 'Reason code',
            etaFrom: 'New estimate from (ISO)',
            etaTo: 'New estimate to (ISO)',
            dnote: 'Note',
          },
          actions: [
            {
              label: 'Save',
              variant: 'primary',
              needs: ['delay'],
              method: 'PATCH',
              path: delay,
              replaces: itsDelay,
              body: {
                reasonCode: 'reason',
                etaEarliest: 'etaFrom',
                etaLatest: 'etaTo',
                note: 'dnote',
              },
              ok: 'Delay updated.',
            },
            {
              label: 'Close delay',
              needs: ['delay'],
              method: 'PATCH',
              path: delay,
              replaces: itsDelay,
              body: { resolve: always(true), note: 'dnote' },
              ok: 'Delay closed.',
            },
          ],
        },
      ],
    },
    {
      title: 'Expected time per step',
      note: 'Steps: AWAITING_PICKUP, PICKUP_TO_PUDO, AT_PUDO, INTER_PUDO_TRANSIT, OUT_FOR_DELIVERY, AFTER_ATTEMPT, RETRY, RETURN_TO_MERCHANT. Leave the cities empty for every route.',
      rows: [
        {
          fields: {
            step: 'Step',
            hours: 'Expected hours',
            grace: 'Grace hours',
            oc: 'Origin city id',
            dc: 'Destination city id',
            scans: 'Scans on the way? (yes/no)',
          },
          actions: [
            {
              label: 'Save rule',
              variant: 'primary',
              needs: ['step', 'hours'],
              method: 'PUT',
              path: '/operations/tracking-milestone-rules',
              replaces: asSeen(
                milestoneRules,
                recordWith({ step: 'step', originCityId: 'oc', destinationCityId: 'dc' }),
              ),
              body: {
                step: 'step',
                expectedHours: 'hours',
                graceHours: orStored('grace'),
                originCityId: 'oc',
                destinationCityId: 'dc',
                intermediateScans: orStored(orElse('scans', false)),
              },
              ok: 'Rule saved.',
            },
          ],
        },
      ],
      answer: {
        read: milestoneRules,
        failed: 'Could not load the expected times.',
      },
    },
  ],
};
