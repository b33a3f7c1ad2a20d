/** Days as they are being typed, empty where the service chooses. */
export interface TypedPeriod {
  from: string;
  to: string;
}

const WRITTEN_OUT = /^\d{4}-\d{2}-\d{2}$/;

/** Whether both days are written out or left empty. The service decides whether there are such days. */
export const mayReadPeriod = ({ from, to }: TypedPeriod): boolean =>
  [from, to].every((day) => day === '' || WRITTEN_OUT.test(day));
