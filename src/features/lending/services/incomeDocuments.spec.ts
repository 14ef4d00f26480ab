/*
 * Drives IncomeDocuments with a stubbed host and limits of three files and ten bytes. Each case
 * starts from a list loaded through holding, changes it by files, photos or an upload, and reads
 * the outcome from its signals.
 */
import { IncomeDocuments } from './incomeDocuments';
import { IncomeDocument } from './serviceLending';

const LIMITS = { count: 3, bytes: 10, mediaTypes: ['application/pdf'] };
const file = (name: string, bytes = 10, type = 'application/pdf') => new File(['x'.repeat(bytes)], name, { type });

async function holding(...statuses: string[]) {
  const files = statuses.map((status) => ({ fileName: status, status }));
  const uploadFiles = vi.fn<(request: { files: IncomeDocument[] }) => Promise<{ files: { status: string }[] }>>();
  const documents = new IncomeDocuments(LIMITS, { getIncomeVerificationFiles: async () => ({ files }), uploadFiles });
  await documents.load();
  return { documents, uploadFiles, listed: () => documents.files().map((row) => row()) };
}

describe('the documents that prove an income', () => {
  afterEach(() => vi.useRealTimers());

  // A deleted file still takes a place: with two of three held, two more are refused together.
  // Size and type are judged file by file, so the good one beside the large one goes in.
  it.each([
    ['more files than places', ['uploaded', 'deleted'], [file('a'), file('b')], 0, ['maxFileNumberError']],
    ['a file for the last place', ['uploaded', 'deleted'], [file('a')], 1, []],
    ['a large file beside a good one', [], [file('a', 11), file('b')], 1, ['maxFileSizeError']],
    ['a file of no known type', [], [file('a', 1, '')], 0, ['fileTypeError']],
  ])('judges %s', async (_, held, chosen, added, obstacles) => {
    const { documents, listed } = await holding(...held);
    await documents.addFiles(chosen);
    expect([listed().length - held.length, documents.obstacles()]).toEqual([added, obstacles]);
  });

  it('takes a photo up to the length that the size limit has in Base64', async () => {
    vi.setSystemTime(new Date(2026, 11, 9, 14, 5, 7));
    const { documents, listed } = await holding();
    // Ten bytes give a limit of ceil(10 / 3) * 4 = 16 characters, so 17 are refused; 16 pass and
    // count as 16 * 3 / 4 = 12 bytes.
    documents.addPhoto('A'.repeat(17));
    expect(documents.obstacles()).toEqual(['maxFileSizeError']);
    documents.addPhoto('A'.repeat(16));
    const fileContent = `data:application/jpeg;base64,${'A'.repeat(16)}`;
    expect(listed()).toEqual([
      { fileName: '20261209_020507.jpg', fileSize: 12, fileContent, fileType: 'JPG', status: 'new' },
    ]);
    expect(documents.obstacles()).toEqual([]);
  });

  it('sends what the host lacks, keeps it in the list meanwhile, and matches the answers by position', async () => {
    const { documents, uploadFiles, listed } = await holding('uploaded', 'failed');
    await documents.addFiles([file('pay.stub.pdf', 1)]);
    uploadFiles.mockResolvedValue({ files: [{ status: 'failed' }, { status: 'uploaded' }, { status: 'failed' }] });

    // Not awaited yet: the request is already made and isUploading is set, so the calls below
    // happen while the upload is under way.
    const upload = documents.uploadFiles();
    const [, failed, added] = documents.files();
    documents.handleFileClick(failed);
    documents.removeFile(added);
    await upload;

    const stub = { fileName: 'pay.stub.pdf', fileSize: 1, fileType: 'PDF' };
    const sent = { ...stub, status: 'new', fileContent: 'data:application/pdf;base64,eA==' };
    // The request holds copies taken before the click, so the first file is still sent as failed
    // although its row has become new.
    expect(uploadFiles).toHaveBeenCalledWith({ files: [{ fileName: 'failed', status: 'failed' }, sent] });
    // The answers go to the two sent rows in order, and the third has no row. The new from the
    // click gives way to failed, and the uploaded row drops its content.
    expect(listed().slice(1)).toEqual([
      { fileName: 'failed', status: 'failed' },
      { ...stub, status: 'uploaded' },
    ]);
    expect(documents.readyToSubmit()).toBe(false);
    documents.removeFile(failed);
    expect(documents.readyToSubmit()).toBe(true);
  });
});
