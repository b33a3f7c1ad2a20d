import { path } from '../../../api/request';
import { decimal, type Kind } from '../../../desk-kit/form/kinds';
import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { codeTyped, orElse } from '../../../desk-kit/tools/tool';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { nodeKind } from '../parcels/parcelExceptions';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-station-schedules': true;
  }
}

interface OpeningHours {
  day_of_week?: number;
  opens_at?: string;
  closes_at?: string;
}

/** "1 08:00-18:00; 2 08:00-18:00". Whether the times make sense is the service's to judge. */
export const openingHours: Kind<OpeningHours[]> = {
  read: (text) => {
    const entries = text.split(';').flatMap((piece) => {
      const [day, times = ''] = piece.trim().split(/\s+/);
      const [opens_at, closes_at] = times.split('-');
      return day ? [{ day_of_week: decimal.read(day), opens_at, closes_at }] : [];
    });
    // Without an entry the whole week would be cleared.
    const isReadable = entries.length > 0 && entries.every((one) => one.day_of_week !== undefined);
    return isReadable ? entries : undefined;
  },
  says: 'Begin each entry with the number of its day.',
};

type Typed = (field: string) => string;

/** What isn't said to be a PUDO is a station. */
const scheduleOf = (typed: Typed) =>
  path`/operations/station-schedules/${
    nodeKind.read(typed('sKind')) === 'PUDO' ? 'pudos' : 'stations'
  }/${typed('sId')}`;

const schedules = rawRead('/operations/station-schedules', 'ops-station-schedules');

export const STATIONS: ToolSection = {
  key: 'stations',
  label: 'PUDO Stations',
  refresh: ['ops-station-schedules'],
  kinds: { sKind: nodeKind, hours: openingHours },
  once: ['exReason'],
  cards: [
    {
      title: "Change a PUDO station's schedule",
      rows: [
        { fields: { sKind: 'PUDO (H/S)', sId: 'Id' }, actions: [] },
        {
          fields: {
            service: 'CUSTOMER or LOGISTICS',
            hours: 'Hours: day 0-6 HH:MM-HH:MM; e.g. 1 08:00-18:00; 2 08:00-18:00',
          },
          actions: [
            {
              label: 'Save hours',
              variant: 'primary',
              needs: ['sId', 'service', 'hours'],
              method: 'PUT',
              path: (typed) => `${scheduleOf(typed)}/hours`,
              replaces: asSeen(schedules, recordWith({ id: 'sId' }, /hours/i)),
              body: { service: codeTyped('service'), entries: 'hours' },
              ok: 'Hours saved.',
            },
          ],
        },
        {
          fields: { tz: 'Timezone, e.g. Africa/Kampala' },
          actions: [
            {
              label: 'Save timezone',
              variant: 'primary',
              needs: ['sId', 'tz'],
              method: 'PUT',
              path: (typed) => `${scheduleOf(typed)}/timezone`,
              replaces: asSeen(schedules, recordWith({ id: 'sId' }, /time_?zone/i)),
              body: { timezone: 'tz' },
              ok: 'Timezone saved.',
            },
          ],
        },
        {
          fields: {
            exKind: 'HOLIDAY / TEMPORARY_CLOSURE / SPECIAL_HOURS',
            exFrom: 'From YYYY-MM-DD',
            exTo: 'To YYYY-MM-DD',
            exOpen: 'Opens HH:MM',
            exClose: 'Closes HH:MM',
            exReason: 'Reason',
          },
          actions: [
            {
              label: 'Add',
              variant: 'primary',
              needs: ['sId', 'exKind', 'exFrom'],
              path: (typed) => `${scheduleOf(typed)}/exceptions`,
              body: {
                kind: codeTyped('exKind'),
                dateFrom: 'exFrom',
                // Without an end it is a single day.
                dateTo: {
                  field: 'exTo',
                  of: (form) => form.toSend('exTo') ?? form.toSend('exFrom'),
                },
                opensAt: 'exOpen',
                closesAt: 'exClose',
                reason: orElse('exReason', ''),
              },
              ok: 'Schedule change saved.',
            },
          ],
        },
        {
          fields: { exId: 'Schedule change id' },
          actions: [
            {
              label: 'Cancel change',
              needs: ['sId', 'exId'],
              method: 'DELETE',
              path: (typed) => `${scheduleOf(typed)}/exceptions/${path`${typed('exId')}`}`,
              ok: 'Schedule change cancelled.',
            },
          ],
        },
      ],
      footnote:
        "Customer hours, parcel-handling hours and inter-city departures are separate. A parcel that reaches a PUDO after a departure's cutoff takes the next departure, and the estimate says so.",
    },
    {
      title: 'PUDO stations now',
      answer: {
        read: schedules,
        failed: 'Could not load the schedules.',
      },
    },
  ],
};
