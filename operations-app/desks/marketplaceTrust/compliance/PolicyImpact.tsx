import {
  getPolicyImpact,
  type PolicyImpact as Impact,
} from '../../../api/marketplaceTrust/compliance';
import { joined } from '../../../desk-kit/words';
import { type AnswerLine, LookUp } from './LookUp';

const linesOf = ({ checked, counts, sample, note }: Impact): AnswerLine[] => [
  `Checked ${checked}: ${joined(
    ...Object.entries(counts ?? {}).map(([outcome, count]) => `${outcome} ${count}`),
  )}`,
  ...sample.map(({ outcome, name, rules }) => ({
    remark: joined(outcome, name, rules.join(', ')),
  })),
  { remark: note },
];

/** What a draft of the rules would do to the listings that stand. */
export const PolicyImpact = () => (
  <LookUp
    title="Policy impact (draft version)"
    idLabel="Policy version id"
    label="Preview affected listings"
    read={getPolicyImpact}
    linesOf={linesOf}
  />
);
