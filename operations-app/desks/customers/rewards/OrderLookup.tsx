import { Button, Card, Row, Section, SendOnEnter, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Data } from '../../../desk-kit/record/Data';
import { RawAnswer } from '../../../desk-kit/tools/RawAnswer';
import { searchedFor } from '../../../desk-kit/typedValues';
import { orderReference } from '../queries';

/** Finds one order by its number or its id. */
export function OrderLookup() {
  const [typed, setTyped] = useState('');
  const [reference, setReference] = useState('');
  const find = () => setReference(searchedFor(typed));
  return (
    <Card>
      <Section>
        <SendOnEnter onSend={find}>
          <TextInput
            id="ref-input"
            label="Order number (VK-...) or order id"
            autoCapitalize="none"
            autoCorrect={false}
            value={typed}
            onChangeText={setTyped}
          />
          <Row>
            <Button testID="ref-find" onPress={find}>
              Find
            </Button>
          </Row>
        </SendOnEnter>
        {reference ? (
          <RawAnswer read={orderReference(reference)} failed="Could not find this order." />
        ) : (
          <Data value={null} />
        )}
      </Section>
    </Card>
  );
}
