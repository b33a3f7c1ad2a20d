import { Button, InlineAlert, Row, Section } from '@vemora/ui';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { motorsBusiness } from '../queries';
import { BusinessDecision } from './BusinessDecision';
import { useBusinessDecision } from './useBusinessDecision';

interface Props {
  merchantId: string;
  /** Shown until the business has been read. */
  name: string;
  onBack: () => void;
  onSaved: () => void;
  /** After a decision that went through. */
  onDone: () => void;
}

/** One business, with the decision on whether it may sell vehicles. */
export function MotorsBusiness({ merchantId, name, onBack, onSaved, onDone }: Props) {
  const read = useRead(motorsBusiness(merchantId));
  const title = read.data?.merchantName ?? name;
  const decision = useBusinessDecision({ merchantId, read, onSaved, onBack: onDone });
  const { entry, save, reload } = decision;
  usePageTitle({ record: title });
  return (
    <Section
      title={title}
      description="This approval covers complete vehicles only. Spare parts use ordinary goods-selling permissions."
    >
      <BackButton
        disabled={save.busy}
        onPress={() => {
          save.clear();
          onBack();
        }}
      >
        Back to businesses
      </BackButton>
      <DeskRead of={read} compact>
        {() =>
          entry ? (
            <BusinessDecision of={decision} entry={entry} />
          ) : (
            <InlineAlert tone="warning">
              This merchant has no record for Vemora Motors, so there is nothing to decide.
            </InlineAlert>
          )
        }
      </DeskRead>
      <Row>
        <Button variant="secondary" size="sm" disabled={save.busy} onPress={reload}>
          Reload business
        </Button>
      </Row>
    </Section>
  );
}
