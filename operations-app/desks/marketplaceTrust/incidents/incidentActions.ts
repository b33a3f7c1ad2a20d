import { path } from '../../../api/request';
import { always, exactly, type ToolAction } from '../../../desk-kit/tools/tool';
import { lowerCode } from '../../../desk-kit/words';

/** The one note of the section goes with whatever is pressed. */
const note = exactly('note');

export const incidentActions = (id: string): ToolAction[] =>
  ['assign', 'investigate', 'mitigate', 'close'].map((step) => ({
    label: step,
    path: path`/operations/incidents/${id}/${step}`,
    body: { note, resolution: note },
  }));

const ANSWER_FINDINGS = [
  'AI_WAS_CORRECT',
  'AI_WAS_INCORRECT',
  'SOURCE_DATA_WAS_INCORRECT',
  'SOURCE_DATA_WAS_OUTDATED',
  'ANSWER_NEEDS_IMPROVEMENT',
  'POLICY_MISSING',
];

export const answerReportActions = (id: string): ToolAction[] =>
  ANSWER_FINDINGS.map((finding) => ({
    label: lowerCode(finding),
    path: path`/operations/assistant-feedback/${id}`,
    body: { action: always('resolve'), resolution: always(finding), note },
  }));

const MESSAGE_CLASSES = [
  'PHISHING',
  'PAYMENT_SCAM',
  'IMPERSONATION',
  'GENUINE_VEMORA_MESSAGE',
  'SPAM',
];

export function messageActions(id: string): ToolAction[] {
  const address = path`/operations/suspicious-communications/${id}`;
  const said = { note, resolution: note };
  return [
    { label: 'investigate', path: address, body: { action: always('investigate'), ...said } },
    ...MESSAGE_CLASSES.map((found) => ({
      label: lowerCode(found),
      path: address,
      body: { classification: always(found), ...said },
    })),
  ];
}
