import { randomUUID } from 'node:crypto';
import type {
  SecondConfirmationRequest,
  SecondConfirmationTrail,
} from '../../../operations-app/api/secondConfirmation';
import { demandReason } from '../demandReason';
import { refuse } from '../refusal';
import type { Person } from './people';

type Asked = Pick<SecondConfirmationRequest, 'kind' | 'reason' | 'details'>;

/** The requests of one record that one worker opens and another decides. */
export class SecondConfirmations {
  #requests: SecondConfirmationRequest[] = [];

  /** Keeps a write as a request; what it gives is the answer to that write. */
  ask(person: Person, asked: Asked) {
    if (this.#pending()) refuse(409, 'A request is open already.');
    this.#requests.unshift({
      ...asked,
      approval_id: randomUUID(),
      status: 'PENDING',
      initiated_by: person.id,
      initiated_at: new Date().toISOString(),
    });
    return { pending_second_confirmation: true };
  }

  trail(): SecondConfirmationTrail {
    return {
      pending: this.#pending() ?? null,
      history: this.#requests.filter(({ status }) => status !== 'PENDING'),
    };
  }

  /** Gives the request that the desk now carries out. */
  confirm(person: Person, expectedApprovalId: string | undefined) {
    const request = this.#reviewed(expectedApprovalId);
    if (request.initiated_by === person.id) refuse(403, 'A different worker must confirm this.');
    return this.#decide(request, person, 'EXECUTED');
  }

  /** Also how the worker who asked takes the request back. */
  reject(person: Person, note = '', expectedApprovalId: string | undefined) {
    const request = this.#reviewed(expectedApprovalId);
    demandReason(note, 5);
    const own = request.initiated_by === person.id;
    return this.#decide(request, person, own ? 'CANCELLED' : 'REJECTED', note);
  }

  #pending() {
    return this.#requests.find(({ status }) => status === 'PENDING');
  }

  #reviewed(expectedApprovalId: string | undefined): SecondConfirmationRequest {
    const request = this.#pending();
    if (!request || request.approval_id !== expectedApprovalId) {
      return refuse(409, 'This request has changed. Refresh before you decide.');
    }
    return request;
  }

  #decide(
    request: SecondConfirmationRequest,
    person: Person,
    status: SecondConfirmationRequest['status'],
    note: string | null = null,
  ) {
    return Object.assign(request, {
      status,
      decided_by: person.id,
      decided_at: new Date().toISOString(),
      decision_note: note,
    });
  }
}
