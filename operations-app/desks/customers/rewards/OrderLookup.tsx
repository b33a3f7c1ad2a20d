import { useQuery } from '@tanstack/react-query';
import { Button, Card, Row, Section, SendOnEnter, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Data } from '../../../desk-kit/record/Data';
import { orderReference } from '../queries';

/** Finds one order by its number or its id. */
export function OrderLookup() {
  const [typed, setTyped] = useState('');
  const [reference, setReference] = useState('');
  const order = useQuery({ ...orderReference(reference), enabled: reference !== '' });
  const find = () => setReference(typed.trim());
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
          <DeskRead of={order} compact errorTitle="Could not find this order.">
            {(found) => <Data value={found} />}
          </DeskRead>
        ) : (
          <Data value={null} />
        )}
      </Section>
    </Card>
  );
}
