import { Button, Row } from '@vemora/ui';
import { type AssetCase, type CaseDecision, decideAssetCase } from '../../../api/assets/assetDesk';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { codeWords } from '../assetWords';
import { RecordQueue } from './RecordQueue';
import type { QueueProps } from './useAssetDesk';

interface CaseAction {
  label: string;
  decision: CaseDecision;
}

function actionsOn({ deal_id }: AssetCase, note: string): CaseAction[] {
  const acted = { action: 'ACTION_TAKEN', note, suspend_listing: true } as const;
  return [
    { label: 'Investigate', decision: { action: 'INVESTIGATE' } },
    { label: 'Dismiss', decision: { action: 'DISMISS', note } },
    {
      label: `Act: suspend listing${deal_id ? ' + settlement' : ''}`,
      decision: { ...acted, suspend_settlement: !!deal_id },
    },
    { label: 'Act: restrict seller', decision: { ...acted, restrict_seller: true } },
  ];
}

/** Problems that were reported about listings and deals. */
export function Cases({ desk, page: { cases = [], queueTotals } }: QueueProps) {
  const { vertical, record = '', note, read } = desk;
  const decide = desk.deciding(
    asSeen(read, (now) => {
      const found = now.cases?.find(({ case_id }) => case_id === record);
      return found && { state: found.state, problem: found.description, deal: found.deal_id };
    }),
  );
  return (
    <RecordQueue
      desk={desk}
      title="Open cases"
      description="Risk scores order the queue; they decide nothing."
      rows={cases}
      idOf={({ case_id }) => case_id}
      total={queueTotals?.CASES}
    >
      {(one, isOpen) => (
        <>
          <RecordLine
            title={joined(
              codeWords(one.kind),
              `risk ${orDash(one.risk_score)}`,
              codeWords(one.state),
            )}
            lines={[one.description]}
            actions={
              !isOpen && (
                <Button variant="secondary" size="sm" {...desk.opening(one.case_id)}>
                  Open problem
                </Button>
              )
            }
          />
          {isOpen && (
            <Row wrap gap={2}>
              {actionsOn(one, note.values.text).map(({ label, decision }) => (
                <Button
                  key={label}
                  variant="secondary"
                  size="sm"
                  disabled={!desk.ready}
                  onPress={() =>
                    decide((still) => decideAssetCase(vertical, record, decision, still))
                  }
                >
                  {label}
                </Button>
              ))}
            </Row>
          )}
        </>
      )}
    </RecordQueue>
  );
}
