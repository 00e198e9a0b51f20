import {
  AnnotationEditorType,
  AnnotationMode,
  getDocument,
  type PDFDocumentLoadingTask,
  PDFWorker,
  TouchManager,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
import { EventBus, PDFLinkService, PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';
import { onIPhone } from '../../platform/on-iphone';
import { withinLimits, zoomStep } from './zoom';

/** For how long drawn pages are only stretched before they are drawn anew, sharp at the new size. */
const REDRAW_AFTER = 400;

/** For how long nothing more may come of a document, in milliseconds. An iPhone hands it over once all has come. */
const PATIENCE = onIPhone ? 5 * 60_000 : 30_000;

/** Fonts, character tables and decoders that some documents need; each loads when one asks for it. */
const partsIn = (folder: string) => new URL(`assets/pdf/${folder}/`, document.baseURI).href;

/** The pages of a PDF document, one below the other, in an element that scrolls. */
export class PdfPages {
  private readonly thread = new Worker(new URL('./pdf-worker', import.meta.url), { type: 'module' });
  private readonly worker = new PDFWorker({ port: this.thread as never });
  private readonly links: PDFLinkService;
  private readonly viewer: PDFViewer;
  private readonly closed = new AbortController();
  private task?: PDFDocumentLoadingTask;

  constructor(private readonly container: HTMLDivElement) {
    const eventBus = new EventBus();
    this.links = new PDFLinkService({ eventBus });
    this.viewer = new PDFViewer({
      container,
      eventBus,
      linkService: this.links,
      removePageBorders: true,
      enableAutoLinking: false,
      annotationMode: AnnotationMode.ENABLE,
      annotationEditorMode: AnnotationEditorType.DISABLE,
    });
    this.links.setViewer(this.viewer);
    eventBus.on('pagesinit', () => this.fitWidth());
    this.followFingers();
    this.followSize();
  }

  /** Ends when the first page can be seen. */
  async open(address: string): Promise<void> {
    const task = (this.task = getDocument({
      url: address,
      // Phones fetch through the app's shell, which is made for whole files.
      disableRange: true,
      worker: this.worker,
      cMapUrl: partsIn('cmaps'),
      iccUrl: partsIn('iccs'),
      standardFontDataUrl: partsIn('standard_fonts'),
      wasmUrl: partsIn('wasm'),
    }));
    const document = await arrival(task, task.promise);
    this.viewer.setDocument(document);
    this.links.setDocument(document);
    const firstPage = this.viewer.onePageRendered;
    // A document may open before all of it has come; drawing it takes as long as it takes.
    await arrival(task, Promise.race([firstPage, document.getDownloadInfo()]));
    await firstPage;
  }

  zoom(direction: 'in' | 'out') {
    this.scaleTo(zoomStep(this.viewer.currentScale, direction));
  }

  async close(): Promise<void> {
    this.closed.abort();
    this.viewer.setDocument(null as never);
    await this.task?.destroy();
    this.worker.destroy();
    this.thread.terminate();
  }

  private fitWidth() {
    this.viewer.currentScaleValue = 'page-width';
  }

  private scaleTo(scale: number, origin?: number[]) {
    this.viewer.updateScale({ scaleFactor: scale / this.viewer.currentScale, drawingDelay: REDRAW_AFTER, origin });
  }

  /** What lies between the fingers stays there. */
  private followFingers() {
    const { container, viewer } = this;
    let scale = 1;
    new TouchManager({
      container,
      onPinchStart: () => (scale = viewer.currentScale),
      onPinching: ([x, y]: number[], before: number, distance: number) => {
        const { left, top } = container.getBoundingClientRect();
        scale = withinLimits((scale * distance) / before);
        this.scaleTo(scale, [x - left + container.offsetLeft, y - top + container.offsetTop]);
      },
      signal: this.closed.signal,
    });
  }

  private followSize() {
    const observer = new ResizeObserver(() => {
      if (this.viewer.currentScaleValue === 'page-width') this.fitWidth();
      this.viewer.update();
    });
    observer.observe(this.container);
    this.closed.signal.addEventListener('abort', () => observer.disconnect());
  }
}

/** Gives the document up once nothing more comes of it. */
function arrival<Part>(task: PDFDocumentLoadingTask, part: Promise<Part>): Promise<Part> {
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        reject(new Error('Nothing more comes of the document.'));
        void task.destroy();
      }, PATIENCE);
    };
    task.onProgress = wait;
    wait();
    part.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
