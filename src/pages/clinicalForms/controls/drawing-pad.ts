import SignaturePad, { type PointGroup } from 'signature_pad';
import type { Drawing } from '../../../services/forms/drawings';

/** On white: where a picture can't be transparent, black strokes would else lie on black. */
const PAPER = { minWidth: 0.5, backgroundColor: 'white' };

/** A canvas to draw on. It tells of the drawing after each stroke, and keeps it when the phone is turned. */
export class DrawingPad {
  private readonly pad: SignaturePad;
  private readonly sizes = new ResizeObserver(() => this.fit());

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private drawing: Drawing | undefined,
    private readonly changed: (drawing: Drawing) => void,
  ) {
    this.pad = new SignaturePad(canvas, PAPER);
    this.pad.addEventListener('endStroke', () => this.keep());
    this.sizes.observe(canvas);
  }

  clear() {
    this.drawing = undefined;
    this.pad.clear();
  }

  close() {
    this.sizes.disconnect();
    this.pad.off();
  }

  private keep() {
    const { clientWidth: width, clientHeight: height } = this.canvas;
    const strokes = this.pad.toData();
    this.drawing = {
      strokes,
      width,
      // Made when somebody asks for it: a slow phone needs longer than there is between two strokes.
      get picture() {
        return pictureOf(strokes, width, height);
      },
    };
    this.changed(this.drawing);
  }

  /** What was drawn on a wider pad becomes smaller. */
  private fit() {
    const { canvas, pad, drawing } = this;
    if (!canvas.clientWidth) return;
    resize(canvas, canvas.clientWidth, canvas.clientHeight);
    pad.fromData(drawing ? scaled(drawing.strokes, Math.min(1, canvas.clientWidth / drawing.width)) : []);
  }
}

function pictureOf(strokes: PointGroup[], width: number, height: number): string {
  const canvas = document.createElement('canvas');
  const pad = new SignaturePad(canvas, PAPER);
  resize(canvas, width, height);
  pad.fromData(strokes);
  return pad.toDataURL();
}

/** With as many points as the screen has there. */
function resize(canvas: HTMLCanvasElement, width: number, height: number) {
  canvas.width = width * devicePixelRatio;
  canvas.height = height * devicePixelRatio;
  canvas.getContext('2d')!.scale(devicePixelRatio, devicePixelRatio);
}

const scaled = (strokes: PointGroup[], by: number): PointGroup[] =>
  strokes.map((stroke) => ({
    ...stroke,
    points: stroke.points.map((point) => ({ ...point, x: point.x * by, y: point.y * by })),
  }));
