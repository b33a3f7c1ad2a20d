import type { CityChangeRequest } from '../../../operations-app/api/pricing/cityChanges';
import { refuse } from '../refusal';
import type { Person } from './people';

/** A change to how one city delivers. */
export interface CityChange extends Pick<CityChangeRequest, 'module' | 'action'> {
  cityId: string;
  /** The setting as it shall be. */
  payload: unknown;
  /** The setting as it is whenever this is asked: a request whose setting has moved on can't be approved. */
  now: () => unknown;
  /** Puts the change in force. */
  apply: () => void;
}

interface Waiting {
  request: CityChangeRequest;
  preparedBy: string;
  change: CityChange;
}

const AFTER = {
  APPROVE: 'APPROVED',
  REJECT: 'REJECTED',
  RETURN: 'RETURNED_FOR_REVISION',
  CLARIFY: 'PENDING_APPROVAL',
} as const;

export const isCityManager = ({ profile: { cityPricing } }: Person, cityId: string): boolean =>
  cityPricing?.canApprove === true && cityPricing.cityId === cityId;

const same = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** The settings of a city: only its City Manager changes them at once, everybody else's changes wait. */
export class CityChanges {
  #all: Waiting[] = [];

  /** Puts a change in force, or keeps it as a request; what it gives is the answer to that write. */
  save(person: Person, change: CityChange): { status: string; request_id?: string } {
    if (isCityManager(person, change.cityId)) {
      change.apply();
      return { status: 'ACTIVE' };
    }
    const request: CityChangeRequest = {
      request_id: `city-change-${this.#all.length + 1}`,
      module: change.module,
      action: change.action,
      city_id: change.cityId,
      prepared_by: person.name,
      payload: change.payload,
      previous: structuredClone(change.now() ?? null),
      review_comment: null,
      status: 'PENDING_APPROVAL',
    };
    this.#all.unshift({ request, preparedBy: person.id, change });
    return { status: request.status, request_id: request.request_id };
  }

  /** The requests, newest first; without a city or a status, those of all. */
  list({ cityId, status }: { cityId?: string; status?: string } = {}): CityChangeRequest[] {
    return this.#all
      .map(({ request }) => request)
      .filter((one) => (!cityId || one.city_id === cityId) && (!status || one.status === status));
  }

  /** One of APPROVE, RETURN, CLARIFY and REJECT, by the City Manager. */
  review(person: Person, requestId: string, decision = '', comment = ''): CityChangeRequest {
    const { request, preparedBy, change } = this.#inState(requestId, 'PENDING_APPROVAL');
    if (!Object.hasOwn(AFTER, decision)) refuse(400, 'Say what you decide.');
    if (!isCityManager(person, change.cityId)) {
      refuse(403, 'Only the City Manager of this city decides.');
    }
    if (preparedBy === person.id) refuse(403, 'Nobody approves their own work.');
    if (decision !== 'APPROVE' && !comment.trim()) refuse(400, 'Say why in a comment.');
    if (decision === 'APPROVE') {
      if (!same(change.now() ?? null, request.previous)) {
        refuse(409, 'The setting has changed since this was prepared. Return it to the officer.');
      }
      change.apply();
    }
    request.status = AFTER[decision as keyof typeof AFTER];
    request.review_comment = comment.trim() || request.review_comment;
    return request;
  }

  /** Puts a returned request back in the queue, over the setting as it is by now. */
  resubmit(requestId: string): CityChangeRequest {
    const { request, change } = this.#inState(requestId, 'RETURNED_FOR_REVISION');
    request.previous = structuredClone(change.now() ?? null);
    request.status = 'PENDING_APPROVAL';
    return request;
  }

  #inState(requestId: string, status: string): Waiting {
    const found = this.#all.find(({ request }) => request.request_id === requestId);
    if (!found) return refuse(404, 'This change does not exist.');
    if (found.request.status !== status) return refuse(409, 'Somebody else has decided on this.');
    return found;
  }
}
