import {
  Button,
  Card,
  InlineAlert,
  Row,
  Section,
  SendOnEnter,
  TextInput,
  useAnnouncement,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomerSummary } from '../../../api/customers/customerAccounts';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { canSearchCustomer } from '../customerRules';
import { CustomerName } from './CustomerName';
import type { CustomerSearchWork } from './useCustomerWork';

interface Props {
  of: CustomerSearchWork;
  /** What can be done for the customer who was found. */
  children: (customer: CustomerSummary) => ReactNode;
}

export function FindCustomer({
  of: { typed, type, find, term, search, customer, select, busy },
  children,
}: Props) {
  const maySearch = canSearchCustomer(typed) && !busy && !search.isFetching;
  useAnnouncement(search.data && `Customers found: ${search.data.customers.length}`);
  return (
    <Card>
      <Section title="Find a customer">
        <SendOnEnter onSend={maySearch ? find : undefined}>
          <Row wrap>
            <View style={styles.entry}>
              <TextInput
                label="Name or full phone number"
                icon="search"
                autoCapitalize="none"
                autoCorrect={false}
                value={typed}
                onChangeText={type}
              />
            </View>
            <Button disabled={!maySearch} onPress={find} style={styles.beside}>
              Find customer
            </Button>
          </Row>
        </SendOnEnter>
        {term !== '' && (
          <DeskRead of={search} compact>
            {({ customers, more }) =>
              customer ? (
                <>
                  <CustomerName
                    customer={customer}
                    actions={
                      <Button
                        variant="secondary"
                        size="sm"
                        disabled={busy}
                        onPress={() => select(undefined)}
                      >
                        Choose another customer
                      </Button>
                    }
                  />
                  <RecordId of="Customer" id={customer.id} />
                  {children(customer)}
                </>
              ) : (
                <>
                  <RecordList
                    of={customers}
                    rowKey="id"
                    empty={{ icon: 'users', title: 'No matching customer' }}
                  >
                    {(one) => (
                      <ListEntry>
                        <CustomerName
                          customer={one}
                          actions={
                            <Button
                              variant="secondary"
                              size="sm"
                              disabled={busy}
                              accessibilityLabel={`Open account of ${one.display_name}`}
                              onPress={() => select(one.id)}
                            >
                              Open account
                            </Button>
                          }
                        />
                      </ListEntry>
                    )}
                  </RecordList>
                  {more && (
                    <InlineAlert>
                      More customers match. Enter a more specific name or full phone number.
                    </InlineAlert>
                  )}
                </>
              )
            }
          </DeskRead>
        )}
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  entry: { flexGrow: 1, flexBasis: 220 },
  beside: { alignSelf: 'flex-end' },
});
