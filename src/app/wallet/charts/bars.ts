// Loaded apart by `SevenDays`: pages stand before their chart is drawn.
import { BarController, BarElement, CategoryScale, Chart, Legend, LinearScale, Tooltip } from 'chart.js';

// Chart.js draws only with parts that were registered, so another type of chart or scale has to be
// added here first.
Chart.register(BarController, BarElement, CategoryScale, Legend, LinearScale, Tooltip);

interface Bars {
  name: string;
  labels: string[];
  values: number[];
  hasLegend: boolean;
}

/** A chart of thin bars over dotted lines. A touched bar tells its own value. */
export function drawBars(canvas: HTMLCanvasElement, { name, labels, values, hasLegend }: Bars): Chart {
  // A canvas can't resolve CSS variables, so the colours are read here as plain values. They stay
  // as they are until the chart is drawn again.
  const styles = getComputedStyle(canvas);
  const token = (token: string) => styles.getPropertyValue(token).trim();
  // Drops the unit: '12px' becomes 12.
  const size = parseFloat(styles.fontSize);
  // These defaults are shared by all charts, and must be set before the new one is made.
  Object.assign(Chart.defaults.font, { family: styles.fontFamily, size });
  // The caller owns the chart and has to destroy it before drawing on the same canvas again, as
  // SevenDays does.
  return new Chart(canvas, {
    type: 'bar',
    data: { labels, datasets: [{ label: name, data: values, backgroundColor: token('--accent'), maxBarThickness: 5 }] },
    options: {
      maintainAspectRatio: false,
      color: token('--ink-2'),
      scales: {
        x: { grid: { display: false }, border: { color: token('--line-2') }, ticks: { color: token('--ink-3') } },
        y: {
          beginAtZero: true,
          grid: { color: token('--line-2'), drawTicks: false },
          border: { display: false, dash: [2, 3] },
          ticks: { color: token('--ink-3'), maxTicksLimit: 5, padding: size / 2 },
        },
      },
      plugins: { legend: { display: hasLegend, labels: { boxWidth: size } }, tooltip: { displayColors: false } },
    },
  });
}
