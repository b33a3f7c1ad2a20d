import {
  Button,
  ChoiceButtons,
  InlineAlert,
  ListRow,
  Row,
  Section,
  SendOnEnter,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { MOTORS_PAGE_SIZE, type WaitingEntitlements } from '../../../api/merchants/merchantTools';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { Form } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { PageButtons } from '../../../desk-kit/read/PageButtons';
import { pageState } from '../../../desk-kit/read/pageState';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import type { Queue } from '../../../desk-kit/read/useQueue';
import type { Read } from '../../../desk-kit/read/useRead';
import type { MotorApprovalStatus } from '../shared/motors';
import { APPROVAL_FILTERS, rolesLine } from './motorsWords';

interface Props {
  /** A decision was saved right before. */
  isSaved: boolean;
  queue: Queue<Partial<NonNullable<AppStackParams['MerchantAccounts']>>>;
  status: MotorApprovalStatus;
  /** Businesses on the pages before. */
  offset: number;
  list: Read<WaitingEntitlements>;
  /** For a business that the list doesn't show. */
  lookup: Form<{ shown: boolean; id: string }, object>;
}

export function MotorsBusinessList({ isSaved, queue, status, offset, list, lookup }: Props) {
  const { shown, id } = lookup.values;
  const { href, onPress } = queue.row(id.trim());
  return (
    <Section
      title="Vehicle businesses"
      description="New merchant registrations are approved in Applications. Use this list to review or change existing vehicle access."
    >
      {isSaved && <InlineAlert tone="success">Decision saved.</InlineAlert>}
      <ChoiceButtons
        label="Businesses"
        options={APPROVAL_FILTERS}
        value={status}
        onValueChange={(next) => queue.filter({ status: next })}
      />
      <SearchOnPress
        label="Find business by name"
        button="Find business"
        term={queue.params.q}
        onSearch={(text) => queue.filter({ q: text || undefined })}
      />
      <DeskRead of={list} compact>
        {({ total, entitlements = [] }) => {
          const page = pageState(total, offset, MOTORS_PAGE_SIZE);
          const goTo = (next: number) => queue.goTo(next / MOTORS_PAGE_SIZE + 1);
          return (
            <>
              <ThemedText variant="bodySmall" tone="muted">
                {page.label}
              </ThemedText>
              <RecordList of={entitlements} rowKey="merchantId">
                {({ merchantId, merchantName, motorsRoles }) => (
                  <ListRow
                    title={merchantName}
                    subtitle={rolesLine(motorsRoles)}
                    meta={
                      <ThemedText variant="bodySmall" tone="muted">
                        Open business
                      </ThemedText>
                    }
                    {...queue.row(merchantId)}
                  />
                )}
              </RecordList>
              <PageButtons
                disabled={list.isFetching}
                onPrevious={page.hasPrevious ? () => goTo(page.previous) : undefined}
                onNext={page.hasNext ? () => goTo(page.next) : undefined}
                words={{ previous: 'Previous page', next: 'Next page' }}
              />
            </>
          );
        }}
      </DeskRead>
      <Row>
        <Button variant="secondary" size="sm" onPress={() => lookup.set({ shown: !shown })}>
          {shown ? 'Hide ID lookup' : 'Look up a specific merchant ID'}
        </Button>
      </Row>
      {shown && (
        <SendOnEnter onSend={id.trim() ? onPress : undefined}>
          <ThemedText variant="bodySmall" tone="muted">
            Use this if your staff access only covers a city or you have the exact merchant
            reference.
          </ThemedText>
          <TextInput label="Merchant ID" {...lookup.field('id')} autoCapitalize="none" />
          <Row>
            <Button size="sm" disabled={!id.trim()} href={href} onPress={onPress}>
              Open merchant
            </Button>
          </Row>
        </SendOnEnter>
      )}
    </Section>
  );
}
