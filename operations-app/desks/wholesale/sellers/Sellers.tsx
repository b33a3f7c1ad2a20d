import { Button, SearchField, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type AccountDecision,
  decideWholesaleAccount,
  type WholesaleAccount,
} from '../../../api/wholesale/wholesaleTraders';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { FieldGrid } from '../FieldGrid';
import { wholesaleAccounts } from '../queries';
import { ReviewedRecord } from '../ReviewedRecord';
import { useOpenReview } from '../useOpenReview';
import { matchesWholesale } from '../wholesaleAccess';
import { TradingChecks } from './TradingChecks';

const DECISIONS: Readonly<Record<string, readonly AccountDecision[]>> = {
  PENDING: ['APPROVE', 'REJECT'],
  ACTIVE: ['SUSPEND'],
  SUSPENDED: ['REINSTATE'],
  REJECTED: [],
};
const DONE: Record<AccountDecision, string> = {
  APPROVE: 'The wholesaler is approved.',
  REJECT: 'The wholesaler is rejected.',
  SUSPEND: 'The wholesaler is suspended.',
  REINSTATE: 'The wholesaler may trade again.',
};
const STATUSES = Object.keys(DECISIONS).map((value) => ({ value, label: lowerCode(value) }));
const MOST_ACCOUNTS = 300;

interface Props {
  mayDecide: boolean;
  seesChecks: boolean;
}

/** The merchants who sell, or want to sell, to other businesses. */
export function Sellers({ mayDecide, seesChecks }: Props) {
  const { params, filter, search } = useQueue(usePlace('Wholesale'), { least: 1 });
  const status = knownChoice(STATUSES, params.status) ?? 'PENDING';
  const [checked, setChecked] = useState<string>();
  const read = wholesaleAccounts(status);
  const list = useRead(read);
  const review = useOpenReview(list, 'ops-wprofiles');
  const look = (text: string) => {
    review.close();
    setChecked(undefined);
    search.change(text);
  };
  const checks = ({ merchant_id: id, business_name: name }: WholesaleAccount) => (
    <Button
      variant="secondary"
      size="sm"
      accessibilityLabel={`Trading checks of ${name}`}
      onPress={() => setChecked(checked === id ? undefined : id)}
    >
      Trading checks
    </Button>
  );
  return (
    <Stack gap={3}>
      <FieldGrid>
        <Select
          label="Status"
          options={STATUSES}
          value={status}
          onValueChange={(next) => {
            look('');
            filter({ status: next });
          }}
        />
        <SearchField
          label="Find wholesaler on this list"
          value={search.text}
          onChangeText={look}
          onSubmit={search.submit}
        />
      </FieldGrid>
      <DeskRead of={list} loading="Loading wholesalers…">
        {(accounts) => (
          <Stack gap={3}>
            {accounts.length === MOST_ACCOUNTS && (
              <Note>Showing the first 300 wholesalers in this status.</Note>
            )}
            {!accounts.length && <ThemedText>None.</ThemedText>}
            <RecordList
              of={accounts.filter(({ business_name, area }) =>
                matchesWholesale(search.text, business_name, area),
              )}
              rowKey="wholesale_profile_id"
              nameOf={({ business_name }) => business_name}
            >
              {(account) => {
                const { wholesale_profile_id: id, version, business_name: name } = account;
                return (
                  <ReviewedRecord
                    of={review}
                    id={id}
                    state={version}
                    what="account"
                    line={{
                      title: joined(name, account.area),
                      lines: [
                        `Verification ${lowerCode(account.verification)} · contract ${lowerCode(account.contract_status)} · ${account.offers} offer(s)`,
                        account.business_description,
                      ],
                      actions: seesChecks && checks(account),
                    }}
                    name={name}
                    decisions={(mayDecide && DECISIONS[account.status]) || []}
                    needsReason={(decision) => decision !== 'APPROVE'}
                    restsOn={asSeen(
                      read,
                      (now) => now.find((one) => one.wholesale_profile_id === id)?.version,
                    )}
                    send={(decision, reason) =>
                      decideWholesaleAccount(id, { decision, reason, expected_version: version })
                    }
                    done={(decision) => DONE[decision]}
                  >
                    {seesChecks && checked === account.merchant_id && (
                      <TradingChecks merchantId={account.merchant_id} />
                    )}
                  </ReviewedRecord>
                );
              }}
            </RecordList>
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}
