import { WritableSignal, computed, signal } from '@angular/core';
import dayjs from 'dayjs';
import { IncomeDocument, ServiceLending, objectionsOf } from './serviceLending';

export interface Limits {
  readonly count: number;
  readonly bytes: number;
  readonly mediaTypes: readonly string[];
}

/** Why a document was not added. */
export type Obstacle = 'maxFileSizeError' | 'maxFileNumberError' | 'fileTypeError';

/** A document keeps its row while its state changes, so that an answer finds it whatever became of the list. */
export type Row = WritableSignal<IncomeDocument>;

/** The member's proof of income: what the host holds already, and what is still to be sent. */
export class IncomeDocuments {
  readonly files = signal<readonly Row[]>([]);
  readonly isUploading = signal(false);
  /** These two stay until the next photo, choice or upload. */
  readonly obstacles = signal<readonly Obstacle[]>([]);
  readonly serverErrorMsgs = signal<readonly string[]>([]);

  private readonly unsent = computed(() => this.files().filter((row) => ['new', 'failed'].includes(row().status)));
  /** How many the member may still add. */
  private readonly maxNumberOfFile = computed(() => this.limits.count - this.files().length);
  private readonly failed = computed(() => this.files().filter((row) => row().status === 'failed'));

  readonly hasSingleUploadFailed = computed(() => this.failed().length === 1);
  readonly hasMultipleUploadFailed = computed(() => this.failed().length > 1);
  readonly readyToUpload = computed(() => this.unsent().length > 0);
  readonly readyToSubmit = computed(
    () => this.files().length > 0 && this.files().every((row) => row().status === 'uploaded'),
  );

  constructor(
    private readonly limits: Limits,
    private readonly host: Pick<ServiceLending, 'getIncomeVerificationFiles' | 'uploadFiles'>,
  ) {}

  async load(): Promise<void> {
    const { files } = await this.host.getIncomeVerificationFiles();
    this.files.set(files.map((file) => signal(file)));
  }

  addPhoto(base64: string): void {
    this.clearErrors();
    if (this.maxNumberOfFile() < 1) return this.note('maxFileNumberError');
    if (base64.length > Math.ceil(this.limits.bytes / 3) * 4) return this.note('maxFileSizeError');
    this.add({
      fileName: `${dayjs().format('YYYYMMDD_hhmmss')}.jpg`,
      fileSize: (base64.length * 3) / 4,
      // No registered media type, but the one that the host knows photos by.
      fileContent: `data:application/jpeg;base64,${base64}`,
      fileType: 'JPG',
    });
  }

  async addFiles(chosen: readonly File[]): Promise<void> {
    this.clearErrors();
    if (this.maxNumberOfFile() < Math.max(chosen.length, 1)) return this.note('maxFileNumberError');
    await Promise.all(chosen.map((file) => this.addFile(file)));
  }

  /** What is on its way reaches the host, whether or not its row goes. */
  removeFile(row: Row): void {
    if (!this.isUploading()) this.files.update((files) => files.filter((other) => other !== row));
  }

  /** A failed document becomes a new one again, which can be removed. */
  handleFileClick(row: Row): void {
    if (row().status === 'failed') setStatus(row, 'new');
  }

  /** Rejects with any failure that is not the host's refusal of these documents. */
  async uploadFiles(): Promise<void> {
    const sent = this.unsent();
    this.clearErrors();
    this.isUploading.set(true);
    try {
      const { files } = await this.host.uploadFiles({ files: sent.map((row) => ({ ...row() })) });
      sent.forEach((row, position) => setStatus(row, files.at(position)?.status ?? row().status));
    } catch (failure) {
      const objections = objectionsOf(failure);
      if (!objections) throw failure;
      sent.forEach((row) => setStatus(row, 'failed'));
      this.serverErrorMsgs.set(objections);
    } finally {
      this.isUploading.set(false);
    }
  }

  private async addFile(file: File): Promise<void> {
    if (file.size > this.limits.bytes) return this.note('maxFileSizeError');
    if (!this.limits.mediaTypes.includes(file.type)) return this.note('fileTypeError');
    const fileContent = await dataUrlOf(file);
    const fileType = file.name.slice(file.name.lastIndexOf('.') + 1).toUpperCase();
    if (fileContent) this.add({ fileName: file.name, fileSize: file.size, fileContent, fileType });
  }

  private add(document: Omit<IncomeDocument, 'status'>): void {
    this.files.update((files) => files.concat(signal({ ...document, status: 'new' })));
  }

  private note(obstacle: Obstacle): void {
    this.obstacles.update((obstacles) => [...obstacles, obstacle]);
  }

  private clearErrors(): void {
    this.obstacles.set([]);
    this.serverErrorMsgs.set([]);
  }
}

/** The content is large, and of no use here once the host has it. */
function setStatus(row: Row, status: string): void {
  const { fileContent, ...withoutContent } = row();
  row.set({ ...(status === 'uploaded' ? withoutContent : row()), status });
}

/** Nothing when the file cannot be read. */
function dataUrlOf(file: File): Promise<string | undefined> {
  const reader = new FileReader();
  return new Promise((read) => {
    reader.onloadend = () => read(typeof reader.result === 'string' ? reader.result : undefined);
    reader.readAsDataURL(file);
  });
}
