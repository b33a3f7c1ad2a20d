import { useQuery } from '@tanstack/react-query';
import { Button, Card, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type CategoryOption,
  classifyMerchant,
  type UnclassifiedMerchant,
} from '../../../api/merchants/merchantTools';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { StateLine } from '../../../desk-kit/layout/StateLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { categoryOptions, unclassifiedMerchants } from '../queries';
import { MERCHANT_WRITE } from '../useAct';

const merchantLine = ({ businessName, companyName, ward, contractStatus }: UnclassifiedMerchant) =>
  `${businessName}${companyName ? ` (${companyName})` : ''} - ${ward || 'no ward'} - ${contractStatus}`;

const optionLabel = ({ name, commissionRate }: CategoryOption) =>
  `${name} - ${commissionRate ? `commission ${commissionRate}` : 'NO commission policy'}`;

const effectOf = ({ eligible, ineligibleReason, ...rates }: CategoryOption) =>
  eligible
    ? `Commission that will apply: ${orDash(rates.commissionRate)} on sales, ${orDash(rates.deliveryCommissionRate)} on delivery. Orders already taken keep the rate recorded on them.`
    : ineligibleReason;

/** Merchants who can't take orders yet, because no commission applies to them. */
export function Classification() {
  const read = useRead(unclassifiedMerchants);
  const [openId, setOpenId] = useState<string>();
  return (
    <Card>
      <Section title="Classification">
        <DeskRead of={read} compact errorTitle="Could not load merchants." loading="Loading...">
          {({ counts, merchants = [] }) => (
            <>
              <ThemedText variant="bodySmall" tone="muted">
                {`${counts.unclassified} of ${counts.total} merchants have no category. An unclassified merchant is approved and live but cannot take orders, because Vemora has no commission rate for it. Vemora never guesses a category.`}
              </ThemedText>
              <RecordList
                of={merchants}
                rowKey="merchantId"
                empty="Every merchant in your area has a category."
              >
                {(merchant) => {
                  const { merchantId } = merchant;
                  const open = merchantId === openId;
                  return (
                    <ListEntry>
                      <StateLine
                        state="unclassified"
                        tone="alert"
                        actions={
                          <Button
                            variant="secondary"
                            size="sm"
                            onPress={() => setOpenId(open ? undefined : merchantId)}
                          >
                            {open ? 'Close' : 'Set the category'}
                          </Button>
                        }
                      >
                        {merchantLine(merchant)}
                      </StateLine>
                      {open && <CategoryForm merchant={merchant} listed={!read.isError} />}
                    </ListEntry>
                  );
                }}
              </RecordList>
            </>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}

interface FormProps {
  merchant: UnclassifiedMerchant;
  /** The merchant is known to be without a category still. */
  listed: boolean;
}

function CategoryForm({ merchant: { merchantId, businessName }, listed }: FormProps) {
  const read = useQuery(categoryOptions(merchantId));
  const form = useForm(
    { categoryId: '', reason: '' },
    { of: { id: merchantId, name: businessName } },
  );
  const options = read.data?.categories ?? [];
  const { categoryId, reason } = form.values;
  const save = useWrite({
    ...MERCHANT_WRITE,
    form,
    restsOn: asSeen(unclassifiedMerchants, ({ merchants }) =>
      merchants?.find((one) => one.merchantId === merchantId),
    ),
    send: (_, { still }) => classifyMerchant(merchantId, categoryId, reason, still),
    done: 'The category is set.',
  });
  const chosen = options.find((option) => option.categoryId === categoryId);
  return (
    <SendForm
      of={save}
      label="Confirm this category and commission"
      ready={chosen?.eligible === true && isSettled(read) && listed}
    >
      <FailedReadNotice of={read} compact title="Could not load the categories." />
      <Select
        label="What this merchant sells"
        options={options.map((option) => ({
          value: option.categoryId,
          label: optionLabel(option),
        }))}
        emptyText={read.isPending ? 'Loading...' : 'No categories.'}
        {...form.choice('categoryId')}
      />
      {chosen && (
        <ThemedText variant="bodySmall" tone={chosen.eligible ? 'muted' : 'alert'}>
          {effectOf(chosen)}
        </ThemedText>
      )}
      <TextInput
        label="Reason (needed when changing an existing category)"
        {...form.field('reason')}
      />
    </SendForm>
  );
}
