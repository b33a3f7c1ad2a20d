import { Button, Card, copyText, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { AffiliateSummary } from '../../../api/affiliates/affiliates';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { entityText } from '../affiliateWords';

/** The code and the addresses by which people become a worker's affiliates. */
export function Links({ data: { code, links } }: { data: AffiliateSummary }) {
  const [copied, setCopied] = useState<string>();
  const copy = async (entityType: string, url: string) => {
    // Where it can't be copied, the address stands beside the button.
    if (await copyText(url)) setCopied(entityType);
  };
  return (
    <Stack gap={3}>
      <Card>
        <ThemedText variant="caption" tone="muted">
          Your invitation code
        </ThemedText>
        <ThemedText selectable variant="title" accessibilityRole="text" testID="affiliate-code">
          {code}
        </ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          Someone who joins through one of your links, or types this code when signing up or
          applying in the app, becomes your affiliate. A code never replaces the worker a person
          already has. Only Ward Managers invite merchants, Delivery Partners and PUDO Partners;
          every worker can invite customers.
        </ThemedText>
      </Card>
      {links.map(({ entityType, url }) => (
        <Card key={entityType}>
          <Section title={`Invite a ${entityText(entityType)}`}>
            {url ? (
              <ActionsBeside
                actions={
                  <Button
                    variant="secondary"
                    size="sm"
                    testID={`affiliate-copy-${entityType}`}
                    onPress={() => copy(entityType, url)}
                  >
                    {copied === entityType ? 'Copied' : 'Copy link'}
                  </Button>
                }
              >
                <ThemedText selectable>{url}</ThemedText>
              </ActionsBeside>
            ) : (
              <ThemedText tone="muted">
                The web address of this app has not been set up yet, so there is no link to share.
              </ThemedText>
            )}
          </Section>
        </Card>
      ))}
    </Stack>
  );
}
