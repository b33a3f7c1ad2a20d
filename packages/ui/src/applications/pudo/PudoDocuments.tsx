import { type ComponentProps, useState } from 'react';
import { Button } from '../../components/Button';
import { DocumentsSection } from '../DocumentsSection';

/** The photos of a pickup company's papers. Those that it may add stay folded away until it wants to. */
export function PudoDocuments(props: ComponentProps<typeof DocumentsSection>) {
  const { documents, requiredDocuments } = props.application;
  const [showsExtra, setShowsExtra] = useState(false);
  const isSent = (kind: string) => !!documents?.some((document) => document.kind === kind);
  const hasExtra = requiredDocuments?.some(({ kind, optional }) => optional && !isSent(kind));
  return (
    <DocumentsSection
      {...props}
      shows={({ kind, optional }) => !optional || showsExtra || isSent(kind)}
    >
      {hasExtra && (
        <Button
          variant="secondary"
          onPress={() => setShowsExtra(!showsExtra)}
          testID="pudo-optional-documents"
        >
          {showsExtra ? 'Hide extra documents' : 'Add extra documents (optional)'}
        </Button>
      )}
    </DocumentsSection>
  );
}
