import { uploadTreasuryEvidence } from '../../../api/treasury/treasuryRecords';
import { pickEvidenceFile } from '../shared/pickEvidenceFile';

type About = ({ transferId: string } | { countryId: string }) & {
  kind: string;
  /** Left out, the photo's own name. */
  description?: string;
};

/** Lets the worker choose a photo and stores it. Gives nothing when none was chosen. */
export async function attachPhoto({ description, ...about }: About): Promise<'stored' | undefined> {
  const photo = await pickEvidenceFile();
  if (!photo) return undefined;
  await uploadTreasuryEvidence({
    ...about,
    file: photo.file,
    description: description ?? photo.name,
  });
  return 'stored';
}
