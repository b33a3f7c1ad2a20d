interface EvidenceSeed {
  from: 'CUSTOMER' | 'MERCHANT';
  type: string;
  text?: string;
  /** The platform has the file, or only a link of the submitter's own. */
  attached?: 'file' | 'link';
  inChat?: true;
}

export interface ComplaintSeed {
  /** What the customer states. */
  says?: string;
  /** Oldest first. */
  evidence: EvidenceSeed[];
  /** What is suspected of the customer. */
  suspicion?: { pattern: string; summary?: string };
}

/** By the number of the order. */
export const COMPLAINTS: Record<number, ComplaintSeed> = {
  987: {
    says: 'I ordered leather sandals in size 40. The box says 40, but the sandals in it are size 37 and one strap is torn.',
    evidence: [
      {
        from: 'CUSTOMER',
        type: 'PHOTO',
        text: 'The soles with their size and the torn strap',
        attached: 'file',
      },
      {
        from: 'MERCHANT',
        type: 'STATEMENT',
        text: 'We packed size 40. The box was sealed when the delivery partner took it.',
        inChat: true,
      },
      { from: 'MERCHANT', type: 'PHOTO', attached: 'link' },
    ],
  },
  988: {
    says: 'The money left my phone twice, and the paint tin was open when it came.',
    evidence: [
      { from: 'CUSTOMER', type: 'PHOTO', text: 'Both payment messages', attached: 'file' },
    ],
    suspicion: {
      pattern: 'REPEATED_REFUND_CLAIMS',
      summary: 'Four refund requests within two months',
    },
  },
};

/** What is told of the other complaints, in turn. */
export const ORDINARY_COMPLAINTS: ComplaintSeed[] = [
  {
    says: 'Half of the tomatoes were spoilt.',
    evidence: [{ from: 'CUSTOMER', type: 'PHOTO', text: 'The bag as it came', attached: 'file' }],
  },
  { says: 'One item is missing from the bag.', evidence: [] },
  {
    evidence: [{ from: 'MERCHANT', type: 'STATEMENT', text: 'Everything on the list was packed.' }],
  },
];
