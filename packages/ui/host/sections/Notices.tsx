/*
 * Shows badges and inline alerts in each listed tone, then the cases that strain them: long text
 * in boxes 160 and 240 wide, and an action that is still loading. It keeps no state.
 */
import { Badge, type Tone } from '../../src/components/Badge';
import { InlineAlert } from '../../src/components/InlineAlert';
import { Row, Stack } from '../../src/layout/Arrange';
import { Example } from '../Example';
import { LONG_TEXT, nothing } from '../samples';

/**
 * Feeds the badges and the alerts alike. The annotation rejects an unknown tone but does not ask
 * for a complete list, so a new tone has to be added here by hand.
 */
const TONES: Tone[] = ['neutral', 'success', 'warning', 'info', 'alert', 'healthy'];

export const Notices = () => (
  <Stack>
    <Example title="Badges">
      <Row wrap>
        {TONES.map((tone) => (
          <Badge key={tone} tone={tone}>
            {tone}
          </Badge>
        ))}
        <Badge icon="star">With an icon</Badge>
      </Row>
    </Example>
    <Example title="A badge in a narrow place" width={160}>
      <Badge tone="warning">{LONG_TEXT}</Badge>
    </Example>
    {TONES.map((tone) => (
      <InlineAlert key={tone} tone={tone} title={`An alert of tone ${tone}`}>
        {LONG_TEXT}
      </InlineAlert>
    ))}
    <InlineAlert tone="alert" action={{ label: 'Try again', onPress: nothing }}>
      The list could not be loaded.
    </InlineAlert>
    <Example title="Narrow, its action running" width={240}>
      <InlineAlert tone="warning" action={{ label: 'Retry', onPress: nothing, loading: true }}>
        {LONG_TEXT}
      </InlineAlert>
    </Example>
  </Stack>
);
