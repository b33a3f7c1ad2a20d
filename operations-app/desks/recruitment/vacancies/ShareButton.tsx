import { Button, copyText, Row, ThemedText } from '@vemora/ui';
import { useState } from 'react';

/** Copies the public address of a vacancy, or shows it where nothing can be copied. */
export function ShareButton({ url }: { url: string }) {
  const [said, setSaid] = useState('');
  return (
    <Row wrap gap={0}>
      <Button
        variant="secondary"
        size="sm"
        icon="copy"
        onPress={async () => setSaid((await copyText(url)) ? 'Link copied' : url)}
      >
        Copy job link
      </Button>
      {/* There before it speaks, or screen readers miss it. */}
      <ThemedText
        variant="bodySmall"
        selectable
        accessibilityLiveRegion="polite"
        style={{ marginLeft: said ? 8 : 0 }}
      >
        {said}
      </ThemedText>
    </Row>
  );
}
