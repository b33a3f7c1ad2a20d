import { path } from '../../../api/request';
import type { Kind } from '../../../desk-kit/form/kinds';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { orElse } from '../../../desk-kit/tools/tool';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-package-exceptions': true;
  }
}

/** A word with H in front, or "PUDO" itself, is a PUDO; every other one is a PUDO station. */
export const nodeKind: Kind<'PUDO' | 'PUDO_STATION'> = {
  read: (text) => (/^(h|pudo$)/i.test(text) ? 'PUDO' : 'PUDO_STATION'),
  says: '',
};

/** Its writes wait for the ids in their addresses alone: what else they need is the service's to say. */
export const PARCEL_EXCEPTIONS: ToolSection = {
  key: 'parcel-exceptions',
  label: 'Parcel exceptions',
  refresh: ['ops-package-exceptions'],
  kinds: { nodeKind },
  once: ['holdReason', 'holdNote', 'eventId', 'nodeKind', 'nodeId', 'why'],
  cards: [
    {
      title: "Look up an order's parcels",
      rows: [
        {
          fields: { order: 'Order id' },
          actions: [
            {
              label: 'Look up',
              variant: 'primary',
              needs: ['order'],
              method: 'GET',
              path: (typed) => path`/operations/orders/${typed('order')}/packages`,
              show: true,
            },
          ],
        },
      ],
    },
    {
      title: 'Hold, resolve or correct',
      rows: [
        {
          fields: { pkg: 'Package id', holdReason: 'Hold reason code', holdNote: 'Note' },
          actions: [
            {
              label: 'Hold',
              variant: 'primary',
              path: (typed) => path`/operations/packages/${typed('pkg')}/hold`,
              body: { reasonCode: orElse('holdReason', ''), note: 'holdNote' },
              ok: 'Parcel held.',
            },
          ],
        },
        {
          fields: {
            holdId: 'Hold id',
            resolution: 'READY_FOR_COLLECTION / RELEASE / OUT_FOR_DELIVERY / RETURN_TO_MERCHANT',
          },
          actions: [
            {
              label: 'Resolve',
              variant: 'primary',
              path: (typed) => path`/operations/package-holds/${typed('holdId')}/resolve`,
              body: { action: orElse('resolution', '') },
              ok: 'Hold resolved.',
            },
          ],
        },
        {
          fields: {
            eventId: 'Wrong event id',
            toStatus: 'Corrected status',
            nodeKind: 'PUDO (H/S)',
            nodeId: 'Its id',
            why: 'Reason',
          },
          actions: [
            {
              label: 'Correct record',
              variant: 'primary',
              path: (typed) => path`/operations/packages/${typed('pkg')}/correction`,
              body: {
                eventId: orElse('eventId', ''),
                toStatus: orElse('toStatus', ''),
                nodeType: 'nodeKind',
                nodeId: 'nodeId',
                reason: orElse('why', ''),
              },
              ok: 'Correction recorded. The wrong record stays, named by the correction.',
            },
          ],
        },
      ],
      footnote: 'A correction adds a new record naming the wrong one; history is never edited.',
    },
    {
      title: 'Parcels that need a look',
      answer: {
        read: rawRead('/operations/package-exceptions', 'ops-package-exceptions'),
        failed: 'Could not load the parcels.',
      },
    },
  ],
};
