import { asSeen } from '../../../desk-kit/write/asSeen';
import { shippingPolicy } from '../queries';

/** What one level sets by itself, for the writes that replace it. */
export const policyAsSeen = (categoryId: string) =>
  asSeen(shippingPolicy(categoryId), ({ global, path }) =>
    categoryId ? path.find((level) => level.categoryId === categoryId)?.policy : global,
  );
