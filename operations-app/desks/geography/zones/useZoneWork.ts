import { useState } from 'react';
import {
  approveCityRestriction,
  type CityZoneReport,
  createGeoRestriction,
  type GeoRestriction,
  previewWardBoundary,
  rejectCityRestriction,
} from '../../../api/geography/geography';
import { useSecondConfirmation } from '../../../desk-kit/approval/useSecondConfirmation';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { atLeast } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { useRead } from '../../../desk-kit/read/useRead';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { cityZones } from '../queries';
import { InvalidBoundary, parseBoundaryDraft } from './boundaryDraft';
import { placeOf, restrictionHours } from './zoneWords';

/** What is worked on. There is one such place in the panel. */
export type OpenWork =
  | { mode: 'boundary'; wardId: string; version: number }
  /** Without a ward: the whole city. */
  | { mode: 'restrict'; wardId?: string }
  | { mode: 'lift'; restriction: GeoRestriction };

export interface RestrictionChoice {
  wardId?: string;
  hours: number;
  reason: string;
  /** When it would end if it were sent at once. */
  endsAt: string;
}

export interface ZoneChange {
  send: () => Promise<unknown>;
  done: string;
}

const CHANGES = {
  failed: 'Not saved.',
  refresh: ['geo-zones', 'geography-overview', 'city-readiness'],
  refreshAlways: true,
} as const;

const notPreviewed = refusalOr('Not saved.');

/** The wards of a city with what is done to them: one thing at a time, and never on a list being read. */
export function useZoneWork(cityId: string) {
  const read = cityZones(cityId);
  const zones = useRead(read);
  const accessUnknown = useActionsHeld();
  const [open, setOpen] = useState<OpenWork>();
  const close = () => setOpen(undefined);

  const preview = useWrite({
    done: null,
    send: async ({ wardId, draft }: { wardId: string; draft: string }) =>
      previewWardBoundary(wardId, parseBoundaryDraft(draft)),
    failed: (error) =>
      error instanceof InvalidBoundary
        ? 'Add at least three valid points around the area.'
        : notPreviewed(error),
  });
  const change = useWrite({
    ...CHANGES,
    send: ({ send }: ZoneChange) => send(),
    done: (_, { done }) => done,
  });
  const restricted = open?.mode === 'restrict' ? open.wardId : undefined;
  const restriction = useForm(
    { hours: '24', reason: '' },
    {
      of: placeOf(restricted, zones.data),
      kinds: { hours: restrictionHours, reason: atLeast(10) },
      once: true,
    },
  );
  const restrict = useDecision({
    ...CHANGES,
    form: restriction,
    of: ({ choice: { wardId } }) => placeOf(wardId, zones.data),
    read,
    // Somebody else may have restricted the same place meanwhile.
    see: (report: CityZoneReport, { wardId }: RestrictionChoice) =>
      wardId
        ? report.zones.find((zone) => zone.ward_id === wardId)?.restrictions
        : [report.city_restrictions, report.city_restriction_request?.pending],
    send: ({ choice: { wardId, hours, reason } }) =>
      createGeoRestriction({
        ...(wardId ? { wardId } : { cityId }),
        reason,
        hours,
      }),
    done: (answer) =>
      answer?.pending_country_approval
        ? 'Request sent. Delivery is not restricted until approval.'
        : 'Delivery restriction saved.',
    closes: 'succeeded',
  });
  const request = useSecondConfirmation({
    read,
    trail: (report) => report.city_restriction_request,
    confirm: async (approvalId) => {
      await approveCityRestriction(cityId, approvalId);
      close();
    },
    reject: async (note, approvalId) => {
      await rejectCityRestriction(cityId, note, approvalId);
      close();
    },
    confirmed: 'Approved. Delivery is restricted in the whole city.',
    rejected: 'The request is closed. Nothing was restricted.',
    refresh: CHANGES.refresh,
  });

  const writes = [preview, change, restrict];
  const clear = () => {
    for (const write of writes) write.clear();
  };
  const busy = request.busy || writes.some((write) => write.busy);
  return {
    zones,
    preview,
    change,
    /** What is typed to restrict the place that is open. */
    restriction,
    restrict,
    request,
    /** A write is running. */
    busy,
    /** Nothing can be begun or sent now. */
    held: busy || zones.isFetching || accessUnknown,
    open,
    begin: (work: OpenWork) => {
      clear();
      restriction.reset();
      setOpen(work);
    },
    close,
    /** Closes it and takes along what was said there. */
    giveUp: () => {
      clear();
      close();
    },
  };
}

export type ZoneWork = ReturnType<typeof useZoneWork>;
