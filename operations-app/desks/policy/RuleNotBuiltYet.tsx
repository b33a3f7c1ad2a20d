import { EmptyState } from '@vemora/ui';

/** Stands for a rule that this release can't change yet. */
export const RuleNotBuiltYet = () => (
  <EmptyState
    icon="info"
    title="This rule isn't built yet"
    description="It will open here in a later release."
  />
);
