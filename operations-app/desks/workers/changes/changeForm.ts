import type { OperationsModule } from '../../../api/vocabulary';
import type { WorkerRecord } from '../../../api/workers/workforce';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import type { Form } from '../../../desk-kit/form/useForm';
import type { Placement } from '../placement';
import type { WorkerWrites } from './useWorkerWrites';

export interface ChangeValues extends Placement {
  modules: OperationsModule[];
  /** Empty: the signed-in worker. */
  reportsTo: string;
  reason: string;
}

/** A further area for the worker. */
export interface AreaValues {
  cityId: string;
  kind: '' | 'ward' | 'city';
  wardId: string;
}

/** What each kind of change is given. */
export interface ChangeProps {
  record: WorkerRecord;
  me: WorkforceProfile;
  form: Form<ChangeValues, object>;
  /** It outlives a look at another kind of change. */
  area: Form<AreaValues, object>;
  /** There is a reason, and the record on the screen is the present one. */
  ready: boolean;
  /** What goes out with every change. */
  stamp: { reason: string; expectedVersion: number };
  writes: WorkerWrites;
}

export function changeStart(record: WorkerRecord, me: WorkforceProfile): ChangeValues {
  const { scopeLevel, reportsToOperatorId } = record;
  return {
    modules: record.modules,
    title: record.title ?? '',
    level: scopeLevel === 'COUNTRY' || scopeLevel === 'PLATFORM' ? scopeLevel : 'CITY',
    cityId: record.cityId ?? '',
    countryId: record.countryId || me.scope?.countryId || '',
    wardId: record.wardId ?? '',
    reportsTo: reportsToOperatorId === me.operatorId ? '' : (reportsToOperatorId ?? ''),
    reason: '',
  };
}
