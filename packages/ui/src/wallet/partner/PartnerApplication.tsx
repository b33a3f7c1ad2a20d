import { useState } from 'react';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { SendOnEnter } from '../../components/SendOnEnter';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';
import { Row } from '../../layout/Arrange';
import type { BdpOverview } from './partnerRecords';
import type { Partner } from './usePartner';

interface Props extends Pick<Partner, 'apply' | 'applying'> {
  /** An earlier application, which was not approved. */
  rejected?: BdpOverview['bdp'];
  /** Whom a partner may invite, in words. */
  invitees: string;
  testID: string;
}

/** Asks to become a referral partner. */
export function PartnerApplication({ rejected, invitees, apply, applying, testID }: Props) {
  const [fullName, setFullName] = useState('');
  const [phoneNumber, setPhoneNumber] = useState('');
  const isComplete = fullName.trim() !== '' && phoneNumber.trim() !== '';
  const send = () => apply(fullName, phoneNumber);
  return (
    <SendOnEnter onSend={isComplete && !applying ? send : undefined}>
      {rejected && (
        <InlineAlert tone="alert">
          {rejected.reviewNote
            ? `Your last application was not approved: ${rejected.reviewNote} You can apply again.`
            : 'Your last application was not approved. You can apply again.'}
        </InlineAlert>
      )}
      <ThemedText tone="muted">
        {`Invite ${invitees} to Vemora. Approved referrals can earn rewards under the current programme rules.`}
      </ThemedText>
      <TextInput
        label="Full name"
        value={fullName}
        onChangeText={setFullName}
        testID={`${testID}-name`}
      />
      <TextInput
        label="Phone number"
        value={phoneNumber}
        onChangeText={setPhoneNumber}
        keyboardType="phone-pad"
        testID={`${testID}-phone`}
      />
      <Row>
        <Button loading={applying} disabled={!isComplete} onPress={send} testID={`${testID}-apply`}>
          Apply
        </Button>
      </Row>
    </SendOnEnter>
  );
}
