/** Has every draw call fill no pixels: filling them in software holds up the page, and is no script time. */
export function skipFilling(onDrawCall?: () => void): void {
  const { prototype } = WebGL2RenderingContext;
  const { drawElements } = prototype;
  prototype.drawElements = function (...args) {
    onDrawCall?.();
    this.enable(this.RASTERIZER_DISCARD);
    drawElements.apply(this, args);
  };
}
