/** What a worker has typed for one old record. */
export interface OldRecordInput {
  targetId: string;
  reason: string;
}

export type OldRecordInputs = Readonly<Record<string, OldRecordInput>>;

export const typedInto = (
  inputs: OldRecordInputs,
  id: string,
  typed: Partial<OldRecordInput>,
): OldRecordInputs => ({
  ...inputs,
  [id]: { targetId: '', reason: '', ...inputs[id], ...typed },
});
