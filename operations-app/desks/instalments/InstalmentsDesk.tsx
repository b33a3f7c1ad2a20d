import {
  Button,
  ChoiceButtons,
  InlineAlert,
  LoadingSkeleton,
  Row,
  SearchField,
  Stack,
} from '@vemora/ui';
import { useState } from 'react';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { searchedFor } from '../../desk-kit/typedValues';
import { INSTALMENT_FILTERS } from './instalmentWords';
import { PlanDialog } from './PlanDialog';
import { PurchaseCard } from './PurchaseCard';
import { PurchaseQueue } from './PurchaseQueue';
import { PurchaseRecords } from './PurchaseRecords';
import { type InstalmentView, useInstalments } from './useInstalments';
import { usePlanChange } from './usePlanChange';

interface Props {
  openOrder?: (orderId: string) => void;
}

/** Purchases that are paid bit by bit: their records, and the plans by which they are paid. */
export function InstalmentsDesk({ openOrder }: Props) {
  const desk = useInstalments();
  const { view, queue, detail, loading, failure, evidence, evidenceFailure } = desk;
  const plan = usePlanChange(() => desk.readAgain('nothing'));
  const show = (next: InstalmentView) => {
    plan.write.clear();
    desk.show(next);
  };
  const { purchase } = view;
  return (
    <Stack gap={3}>
      <InlineAlert tone="info">
        Collections and seller settlement are not enabled. These records do not authorize payouts.
      </InlineAlert>
      <Outcome of={plan.write} />
      {evidenceFailure && <InlineAlert tone="alert">{evidenceFailure}</InlineAlert>}
      {/* Hidden beside an open purchase, so that the reference is still there on the way back. */}
      <Stack gap={3} style={purchase && { display: 'none' }}>
        <Search view={view} show={show} />
      </Stack>
      <Row wrap gap={2}>
        {purchase && (
          <BackButton onPress={() => show({ ...view, purchase: undefined })}>
            Back to purchases
          </BackButton>
        )}
        <Button
          variant="secondary"
          size="sm"
          disabled={loading || plan.write.busy}
          onPress={() => desk.readAgain('failure')}
        >
          Refresh
        </Button>
      </Row>
      {loading && <LoadingSkeleton shape="list" rows={4} />}
      {failure && <InlineAlert tone="alert">{failure}</InlineAlert>}
      {queue && <PurchaseQueue queue={queue} view={view} show={show} />}
      {detail && purchase && (
        <>
          <PurchaseCard
            purchase={detail.agreement}
            evidence={evidence}
            checkEvidence={() => {
              plan.write.clear();
              desk.checkEvidence(detail.agreement.id);
            }}
            openOrder={openOrder}
            changePlan={(action) => plan.open({ action, purchase: detail.agreement })}
            busy={plan.write.busy}
          />
          <PurchaseRecords
            detail={detail}
            section={purchase.section}
            after={purchase.after}
            show={(section, after) => show({ ...view, purchase: { ...purchase, section, after } })}
          />
        </>
      )}
      <PlanDialog of={plan} />
    </Stack>
  );
}

function Search({ view, show }: { view: InstalmentView; show: (view: InstalmentView) => void }) {
  const [typed, setTyped] = useState('');
  const find = () => show({ filter: 'all', reference: searchedFor(typed) });
  const clear = () => {
    setTyped('');
    show({ filter: 'attention', reference: '' });
  };
  return (
    <>
      <Row wrap gap={2}>
        <SearchField
          label="Purchase or order reference"
          placeholder="Purchase or order reference"
          value={typed}
          onChangeText={setTyped}
          onSubmit={find}
          style={{ flexGrow: 1, flexBasis: 260 }}
        />
        <Button size="sm" onPress={find}>
          Find purchase
        </Button>
        <Button variant="secondary" size="sm" onPress={clear}>
          Clear
        </Button>
      </Row>
      <ChoiceButtons
        label="Purchases"
        options={INSTALMENT_FILTERS}
        value={view.filter}
        onValueChange={(filter) =>
          (filter !== view.filter || view.after) && show({ ...view, filter, after: undefined })
        }
      />
    </>
  );
}
