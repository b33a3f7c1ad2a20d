/** How the keys of the kit's own cached reads begin, for applications that check theirs. */
export type KitReadFamily =
  | 'human-chat-inbox'
  | 'human-chat-thread'
  | 'merchant-notifications'
  | 'parcel-handovers'
  | 'security-activity'
  | 'security-overview'
  | 'seller-collection';
