import { chromium } from 'playwright-core';
import { ensureChromium } from '../lib/chromium.mjs';

/** Runs `draw(svg, size)`, which answers a picture's pixels and its PNG file, in a browser. */
export async function withDrawingBoard(work) {
  const browser = await chromium.launch({ executablePath: await ensureChromium() });
  try {
    const page = await browser.newPage();
    const draw = async (svg, size) => {
      const { pixels, png } = await page.evaluate(paint, { svg, size });
      return { pixels: Buffer.from(pixels, 'base64'), png: Buffer.from(png, 'base64') };
    };
    await work(draw);
  } finally {
    await browser.close();
  }
}

/** Runs inside the page, so it can use nothing from here. */
async function paint({ svg, size }) {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = document.createElement('canvas');
  canvas.width = size;
  canvas.height = size;
  const context = canvas.getContext('2d');
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, size, size);
  const pixels = context.getImageData(0, 0, size, size).data;
  return {
    pixels: btoa(Array.from(pixels, (channel) => String.fromCharCode(channel)).join('')),
    png: canvas.toDataURL('image/png').split(',')[1],
  };
}
