import { chromium } from 'playwright-core';
import { ensureChromium } from '../lib/chromium.mjs';

/**
 * Runs `draw(svg, width, { height, type })`, which answers a picture's pixels and its file, in a browser.
 * Without more it is square, and a PNG.
 */
export async function withDrawingBoard(work) {
  const browser = await chromium.launch({ executablePath: await ensureChromium() });
  try {
    const page = await browser.newPage();
    const draw = async (svg, width, { height = width, type = 'image/png' } = {}) => {
      const { pixels, file } = await page.evaluate(paint, { svg, width, height, type });
      return { pixels: Buffer.from(pixels, 'base64'), file: Buffer.from(file, 'base64') };
    };
    await work(draw);
  } finally {
    await browser.close();
  }
}

/** Runs inside the page, so it can use nothing from here. */
async function paint({ svg, width, height, type }) {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d');
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, width, height);
  const pixels = context.getImageData(0, 0, width, height).data;
  return {
    pixels: btoa(Array.from(pixels, (channel) => String.fromCharCode(channel)).join('')),
    file: canvas.toDataURL(type).split(',')[1],
  };
}
