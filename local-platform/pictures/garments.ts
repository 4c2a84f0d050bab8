/*
 * Draws clothes as SVG markup from a handful of measurements. A kind chosen in `Wear` picks a
 * function from the `garments` table, which adjusts a cut and hands it to a shared builder for a
 * top, a pair of legs or a skirt, adding seams, buttons and collars as details. x = 0 is the
 * middle of the garment, y grows downwards, and widths in a cut are measured from the middle to
 * one side. The builders fill cloth by the fixed ids `c`, `f` and `s`, which exist only once
 * `garment` has put the definitions in front, so a drawing is complete only after passing through
 * it.
 */
import { bothSides, line, mirrored, tone } from './shapes';

export type Fabric = 'plain' | 'stripe' | 'check' | 'dots' | 'flowers' | 'rib' | 'denim';

/** How a garment is cut. Every kind below starts from its own cut, and a drawing may change any of it. */
interface Cut {
  /** Width of half the neck opening, and how deep it is in front. */
  neck: number;
  /**
   * Also the y at which the outline of the body starts on the centre line.
   */
  neckDepth: number;
  neckline: 'round' | 'v' | 'square';
  /**
   * Half widths, like `waist` and `hem`: a shoulder of 42 spans 84 in the drawing.
   */
  shoulder: number;
  waist: number;
  hem: number;
  /**
   * The y of the hem at its sides; in the middle the body hangs 6 lower.
   */
  length: number;
  /**
   * Serves as a key into the tables in `sleeveOf` and `top`, so another style needs an entry in
   * each of them.
   */
  sleeve: 'none' | 'short' | 'long' | 'puff';
  /**
   * Subtracted from the outer edge to find the inner corner of the sleeve's end; a long sleeve
   * uses only 0.72 of it and so tapers.
   */
  sleeveWidth: number;
}

/**
 * Kinds spread this into a cut of their own, so changing a number here alters each kind that
 * doesn't override it.
 */
const shirtCut: Cut = {
  neck: 15,
  neckDepth: 12,
  neckline: 'round',
  shoulder: 42,
  waist: 38,
  hem: 40,
  length: 128,
  sleeve: 'long',
  sleeveWidth: 19,
};
/**
 * The plain `dress` uses this very object without copying it, so builders must not write to the
 * cut they are given.
 */
const dressCut: Cut = {
  neck: 16,
  neckDepth: 16,
  neckline: 'round',
  shoulder: 33,
  waist: 24,
  hem: 62,
  length: 208,
  sleeve: 'none',
  sleeveWidth: 17,
};

export interface Drawing {
  /**
   * Markup centred on x = 0, so whoever places it has to leave half of `width` on either side.
   */
  svg: string;
  width: number;
  /**
   * Counted from y = 0 downwards. Collars and hoods that rise above 0 are not included.
   */
  height: number;
}

/**
 * The fabric hardly matters to these functions, because the pattern reaches the cloth through
 * `url(#f)`; only `children` takes it, to pass it on.
 */
type Garment = (colour: string, fabric: Fabric) => Drawing;

/**
 * Each entry but `plain` defines a pattern with the id `f`, which `cloth` refers to. `garment`
 * calls them with a much darker and a much lighter tone of the garment's colour.
 */
const fabrics: Record<Fabric, (dark: string, light: string) => string> = {
  plain: () => '',
  stripe: (_, light) =>
    `<pattern id="f" width="8" height="12" patternUnits="userSpaceOnUse"><path d="M0 3h8" stroke="${light}" stroke-width="3.4" opacity=".75"/></pattern>`,
  check: (dark, light) =>
    `<pattern id="f" width="18" height="18" patternUnits="userSpaceOnUse"><path d="M0 4.5h18M4.5 0v18" stroke="${dark}" stroke-width="5" opacity=".22"/><path d="M0 13h18M13 0v18" stroke="${light}" stroke-width="1.2" opacity=".7"/></pattern>`,
  // The second dot sits half a tile further both ways (3 + 6.5 = 9.5), which staggers the rows.
  dots: (_, light) =>
    `<pattern id="f" width="13" height="13" patternUnits="userSpaceOnUse"><circle cx="3" cy="3" r="1.8" fill="${light}"/><circle cx="9.5" cy="9.5" r="1.8" fill="${light}"/></pattern>`,
  // The flower is drawn once as group `b` and repeated half a tile on, at 13,13. This inner id
  // also has to be made unique, which is why `garment` renames `b` too.
  flowers: (dark, light) =>
    `<pattern id="f" width="26" height="26" patternUnits="userSpaceOnUse"><g id="b"><g fill="${light}"><circle cx="7" cy="4.2" r="2.3"/><circle cx="9.7" cy="6.2" r="2.3"/><circle cx="8.6" cy="9.3" r="2.3"/><circle cx="5.4" cy="9.3" r="2.3"/><circle cx="4.3" cy="6.2" r="2.3"/></g><circle cx="7" cy="7" r="1.5" fill="#f0c667"/><path d="M11 12c2 0 3 1 4 3-2 0-4-1-4-3" fill="${dark}" opacity=".45"/></g><use href="#b" x="13" y="13"/></pattern>`,
  rib: (dark) =>
    `<pattern id="f" width="5" height="10" patternUnits="userSpaceOnUse"><path d="M1.2 0v10" stroke="${dark}" stroke-width="1" opacity=".32"/></pattern>`,
  denim: (dark, light) =>
    `<pattern id="f" width="4" height="4" patternUnits="userSpaceOnUse"><path d="M0 4 4 0" stroke="${light}" stroke-width=".7" opacity=".3"/><path d="M0 0h4" stroke="${dark}" stroke-width=".5" opacity=".2"/></pattern>`,
};

/** A piece of cloth: its colour, its pattern, and light from the left. */
const cloth = (path: string, fill = 'url(#c)') =>
  `<path d="${path}" fill="${fill}"/><path d="${path}" fill="url(#f)"/><path d="${path}" fill="url(#s)"/>`;
/**
 * Translucent black instead of a colour, so the line darkens whatever cloth lies below and no
 * caller has to work out a tone.
 */
const seam = (path: string, width = 1.2, opacity = 0.22) =>
  `<path d="${path}" fill="none" stroke="#000" stroke-opacity="${opacity}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const button = (x: number, y: number, r = 2.1) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff" fill-opacity=".8"/><circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="#000" stroke-opacity=".3" stroke-width=".6"/>`;
/**
 * Spaces the buttons evenly with one on each end: from 24 to 42 with a count of 3 gives 24, 33 and
 * 42. `Math.max` keeps a single button from dividing by zero; it sits at `from`, and `to` has no
 * effect.
 */
const buttons = (x: number, from: number, to: number, count: number, r?: number) =>
  Array.from({ length: count }, (_, index) => button(x, from + ((to - from) * index) / Math.max(1, count - 1), r)).join(
    '',
  );

/**
 * Draws the sleeve on the positive side and leaves the other to `bothSides`. The inner edge ends
 * at `top - 9`, well within the body, so the body has to be painted afterwards to hide the join.
 */
function sleeveOf({ sleeve, shoulder, sleeveWidth: width }: Cut, shade: string) {
  if (sleeve === 'none') return '';
  const top = shoulder - 1;
  const path = {
    short: line(
      [top, 8.8],
      [shoulder + 6, 14, shoulder + 16, 30, shoulder + 21, 52],
      [shoulder + 21 - width, 59],
      [shoulder - 6, 52],
      [top - 9, 30],
    ),
    puff: line(
      [top, 8.8],
      [shoulder + 16, 8, shoulder + 26, 34, shoulder + 17, 54],
      [shoulder + 15 - width, 58],
      [shoulder - 8, 52],
      [top - 9, 30],
    ),
    long: line(
      [top, 8.8],
      [shoulder + 10, 14, shoulder + 15, 40, shoulder + 25, 122],
      [shoulder + 25 - width * 0.72, 126],
      [shoulder + 5, 92, shoulder, 70, shoulder - 7, 54],
      [top - 9, 30],
    ),
  }[sleeve];
  // A seam about 4 above the end of a short or puffed sleeve and 9 above that of a long one. Its
  // numbers follow the outlines above and must move along with them.
  const cuff = {
    short: line([shoulder + 20.4, 48], [shoulder + 20.4 - width, 55]),
    puff: line([shoulder + 17.5, 50], [shoulder + 14 - width, 54]),
    long: line([shoulder + 23.6, 113], [shoulder + 24 - width * 0.75, 117]),
  }[sleeve];
  // `line` leaves the outline open, hence the `Z`. The thin layer of shade sets the sleeve off
  // from the body, which has the same colour.
  return bothSides(`${cloth(path + 'Z')}<path d="${path}Z" fill="${shade}" opacity=".13"/>${seam(cuff)}`);
}

/**
 * Traces one half of the body, from the middle of the neckline over shoulder and waist to the
 * middle of the hem, and `mirrored` adds the other half. Two numbers are a straight step to a
 * point, six are a curve with two control points before its end.
 */
function bodyPath({ neck, neckDepth, neckline, shoulder, waist, hem, length }: Cut) {
  // Whatever its shape, the neckline has to finish at `[neck, 0]`, where the shoulder begins.
  const open: Parameters<typeof mirrored>[1][] =
    neckline === 'round'
      ? [[neck * 0.7, neckDepth, neck, neckDepth * 0.55, neck, 0]]
      : neckline === 'v'
        ? [[neck, 0]]
        : [
            [neck - 1, neckDepth],
            [neck, 0],
          ];
  // Long garments keep the waist at 88, while shorter ones move it up in proportion: a length of
  // 208 gives 88, one of 128 gives 79.36. Belts and folds are placed by hand around 88 and don't
  // follow this value.
  const waistAt = Math.min(88, length * 0.62);
  return mirrored(
    [0, neckDepth],
    ...open,
    [shoulder, 9],
    [shoulder - 4, 26, shoulder - 5, 40, shoulder - 2, 52],
    [shoulder - 4, 66, waist, waistAt - 12, waist, waistAt],
    [
      waist + (hem - waist) * 0.3,
      waistAt + (length - waistAt) * 0.35,
      hem - (hem - waist) * 0.15,
      length * 0.85,
      hem,
      length,
    ],
    [hem * 0.6, length + 5, hem * 0.3, length + 6, 0, length + 6],
  );
}

/** Body, sleeves and the inside of the back, with room for details on top. */
function top(cut: Cut, colour: string, details = '', behind = ''): Drawing {
  const dark = tone(colour, -0.35);
  const { neck, neckDepth, neckline, sleeve, shoulder, hem, length } = cut;
  // The inside of the back reaches 4 below the front neckline, so that no gap shows along its
  // edge; the body covers the surplus.
  const opening =
    neckline === 'square'
      ? mirrored([0, -3], [neck + 2, -3], [neck + 2, neckDepth + 4], [0, neckDepth + 4])
      : mirrored([0, -3], [neck * 0.6, -3, neck, -2, neck, 0], [neck + 3, 6], [0, neckDepth + 4]);
  const inside = `<path d="${opening}" fill="${dark}"/><rect x="-4" y="0" width="8" height="4" rx=".8" fill="#fff" opacity=".75"/>`;
  // How far the sleeve sticks out from the middle, with a little to spare. A wide hem may reach
  // further: the plain dress has a shoulder of 33 but a hem of 62, and is 124 wide.
  const reach = { none: shoulder, short: shoulder + 22, puff: shoulder + 24, long: shoulder + 26 }[sleeve];
  // The order of the parts is the order of painting: the body has to follow the sleeves to cover
  // their inner ends, and the details come last. The height leaves 2 below the lowest point of the
  // hem, at `length + 6`.
  return {
    svg: `${behind}${inside}${sleeveOf(cut, dark)}${cloth(bodyPath(cut))}${details}`,
    width: 2 * Math.max(reach, hem),
    height: length + 8,
  };
}

/**
 * Runs 2 below a round neckline, with control points that follow the curve in `bodyPath`; a change
 * to one calls for a change to the other.
 */
const neckBand = ({ neck, neckDepth }: Cut, width = 4, opacity = 0.2) =>
  seam(
    line(
      [-neck - 1, 0],
      [-neck, neckDepth * 0.6 + 2, -neck * 0.7, neckDepth + 2, 0, neckDepth + 2],
      [neck * 0.7, neckDepth + 2, neck, neckDepth * 0.6 + 2, neck + 1, 0],
    ),
    width,
    opacity,
  );
/**
 * Stays `height` above the hem at the sides and sags in the middle as the hem does.
 */
const hemBand = ({ hem, length }: Cut, height = 7) =>
  seam(
    line(
      [-hem, length - height],
      [-hem * 0.4, length - height + 6, hem * 0.4, length - height + 6, hem, length - height],
    ),
    1,
  );
/**
 * Four lines that fan out from waist to hem, at uneven fractions so that the two sides don't
 * mirror each other. With a waist of 24 and a hem of 62, the last starts at x = 13.92 and ends at
 * 41.35.
 */
const folds = (waist: number, hem: number, from: number, to: number, opacity = 0.13) =>
  [-0.55, -0.2, 0.22, 0.58]
    .map((at) =>
      seam(line([waist * at, from], [waist * at, from + 30, hem * at, to - 40, hem * at * 1.15, to]), 1.6, opacity),
    )
    .join('');
/**
 * Sticks out 0.8 beyond the given half width to cover the edge of the cloth, and hangs 1 lower in
 * the middle.
 */
const belt = (width: number, y: number, colour: string) =>
  `<path d="${mirrored([0, y - 3], [width + 0.8, y - 4], [width + 0.8, y + 4], [0, y + 5])}" fill="${colour}"/>`;
/**
 * Takes the neck as a number of its own, so a kind that changes the neck of its cut has to change
 * this argument as well.
 */
const shirtCollar = (neck: number, colour: string) =>
  bothSides(
    `<path d="M0 13 ${neck - 2} -5 ${neck + 4} 1 ${neck - 1} 19Z" fill="${colour}"/>${seam(`M0 13 ${neck - 1} 19 ${neck + 4} 1`, 1)}`,
  );
/**
 * `depth` is where the two sides meet on the centre line. Callers pass more than the cut's
 * `neckDepth`, for example 62 against 50 for the coat, so that the lapels cover the tip of the
 * neckline.
 */
const lapels = (neck: number, depth: number, colour: string) =>
  bothSides(
    `<path d="M0 ${depth} ${neck - 1} -3 ${neck + 8} 3 ${neck + 11} 24 ${neck + 5} 26 ${neck + 8} 32Z" fill="${colour}"/>${seam(`M0 ${depth} ${neck + 8} 32 ${neck + 5} 26 ${neck + 11} 24 ${neck + 8} 3`, 1)}`,
  );
/**
 * x and y are the upper left corner. The last quarter of the height forms the point: a pocket of
 * 17 by 19 at y = 44 has sides down to 58.25 and its tip at 63.
 */
const pocket = (x: number, y: number, width: number, height: number) =>
  seam(
    `M${x} ${y}h${width}v${height * 0.75}l${-width / 2} ${height * 0.25}l${-width / 2} ${-height * 0.25}Z`,
    1.1,
    0.25,
  );
const flaps = (x: number, y: number, width = 17) => bothSides(`${seam(`M${x} ${y}h${width}v5h${-width}z`, 1.1, 0.28)}`);

/**
 * `hem` is half the width of one leg and `inner` the distance of its inner edge from the middle.
 * By default the outer edge ends at 4 + 2 * 17 = 38, which exceeds the hip of 35 and so decides
 * the width of the drawing.
 */
function legs(
  colour: string,
  { waist = 27, hip = 35, thigh = 31, hem = 17, length = 200, inner = 4, crease = true },
  details = '',
): Drawing {
  // Short legs need a higher crotch: a length of 200 stays at 78, while shorts of 98 get 66.64.
  const crotch = Math.min(78, length * 0.68);
  // The half outline ends on the centre line at the crotch, so mirroring it yields both legs as
  // one piece of cloth.
  const path = mirrored(
    [0, 0],
    [waist, 0],
    [waist + 4, 22, hip, 40, hip, 54],
    [hip, crotch + 10, inner + hem * 2 + (thigh - hem) * 0.2, length * 0.7, inner + hem * 2, length],
    [inner, length + 3],
    [inner - 1, length * 0.7, 3, crotch + 22, 0, crotch],
  );
  const band = `${seam(line([-waist - 1, 10], [-waist * 0.4, 12.5, waist * 0.4, 12.5, waist + 1, 10]), 1.2, 0.28)}${bothSides(seam(`M${waist * 0.62} 0v11`, 2.2, 0.16))}`;
  // The curved seam beside the centre one is left out of `bothSides` on purpose, as a fly shows on
  // one side only.
  const front = `${seam(`M0 0V${crotch}`, 1.2, 0.25)}${seam(`M0 46C6 44 8 34 8 12`, 1, 0.2)}${bothSides(seam(`M${waist - 9} 12C${waist - 7} 24 ${waist - 2} 31 ${hip - 2} 33`, 1.2, 0.25))}`;
  // Ends at `inner + hem`, the middle of the trouser leg: 21 with the default numbers.
  const creases = crease
    ? bothSides(
        seam(line([waist * 0.55, 16], [hip * 0.55, crotch, inner + hem, length * 0.7, inner + hem, length]), 1, 0.14),
      )
    : '';
  return {
    svg: cloth(path) + band + front + creases + details,
    width: 2 * Math.max(hip, inner + hem * 2),
    height: length + 4,
  };
}

/**
 * The belt is painted after the details and covers the top 8 or so, which hides the upper ends of
 * pleats that start there.
 */
function skirt(colour: string, { waist = 25, hem = 56, length = 130 }, details = ''): Drawing {
  const path = mirrored(
    [0, 0],
    [waist, 0],
    [waist + 8, 24, hem - 6, length * 0.6, hem, length],
    [hem * 0.5, length + 8, hem * 0.2, length + 9, 0, length + 9],
  );
  return { svg: `${cloth(path)}${details}${belt(waist, 4, tone(colour, -0.18))}`, width: hem * 2, height: length + 10 };
}

/**
 * Picked by position further down, so a new motif belongs at the end. Each is centred on x = 0 and
 * sits on the chest, roughly between y = 40 and 81.
 */
const motifs = [
  // a sun, a heart, a star, a cat
  '<g fill="#fff" opacity=".92"><circle cy="62" r="11"/><path d="M0 43v6M0 75v6M-19 62h6M13 62h6M-13 49l4 4M9 71l4 4M13 49l-4 4M-9 71l-4 4" stroke="#fff" stroke-width="3" stroke-linecap="round"/></g>',
  '<path d="M0 78C-30 58-14 42 0 54 14 42 30 58 0 78Z" fill="#fff" opacity=".92"/>',
  '<path d="M0 42l6 13 14 1.5-10.5 9.5 3 14L0 73l-12.5 7 3-14L-20 56.5l14-1.5Z" fill="#fff" opacity=".92"/>',
  '<g fill="#fff" opacity=".92"><path d="M-16 44l9 6h14l9-6v20a16 15 0 0 1-32 0Z"/><circle cx="-6" cy="62" r="1.8" fill="#333"/><circle cx="6" cy="62" r="1.8" fill="#333"/><path d="M-3 68q3 3 6 0" stroke="#333" fill="none" stroke-width="1.3"/></g>',
];

const tee =
  (motif: string): Garment =>
  (colour) => {
    const cut: Cut = { ...shirtCut, sleeve: 'short', sleeveWidth: 22, length: 118, neck: 16, neckDepth: 13 };
    return top(cut, colour, neckBand(cut) + hemBand(cut) + motif);
  };

/**
 * Makes a garment look stockier by shrinking its height alone. The scaling starts from 0,0, so the
 * top centre stays in place, and the reported height shrinks by the same factor: 184 becomes
 * 150.88 at 0.82.
 */
const children =
  (garment: Garment, squeeze = 0.82): Garment =>
  (colour, fabric) => {
    const { svg, width, height } = garment(colour, fabric);
    return { svg: `<g transform="scale(1 ${squeeze})">${svg}</g>`, width, height: height * squeeze };
  };

/** Everything that the platform can draw, by kind. */
const garments = {
  dress: (colour) => {
    const cut = dressCut;
    return top(cut, colour, folds(cut.waist, cut.hem, 92, 206) + belt(cut.waist, 86, tone(colour, -0.22)));
  },
  teaDress: (colour) => {
    const cut: Cut = { ...dressCut, neckline: 'square', neckDepth: 20, neck: 19, sleeve: 'puff', hem: 66, length: 196 };
    return top(
      cut,
      colour,
      folds(cut.waist, cut.hem, 92, 194) +
        seam(line([-24, 86], [-10, 90, 10, 90, 24, 86]), 1.6, 0.3) +
        buttons(0, 34, 76, 4, 1.7),
    );
  },
  shirtDress: (colour) => {
    const cut: Cut = {
      ...dressCut,
      neckline: 'v',
      neckDepth: 14,
      sleeve: 'long',
      shoulder: 37,
      waist: 30,
      hem: 50,
      length: 196,
    };
    return top(
      cut,
      colour,
      `${seam('M0 14V200', 1.4, 0.28)}${folds(30, 50, 96, 194, 0.1)}${buttons(4, 28, 180, 9, 1.6)}${shirtCollar(15, tone(colour, 0.12))}${belt(30, 88, tone(colour, -0.3))}`,
    );
  },
  slipDress: (colour) => {
    const cut: Cut = {
      ...dressCut,
      neckline: 'v',
      neckDepth: 30,
      neck: 22,
      shoulder: 27,
      waist: 25,
      hem: 48,
      length: 212,
    };
    return top(cut, colour, folds(25, 48, 70, 210, 0.11));
  },
  // The centre seam ends at 188, the cut's length plus 6, where the hem is lowest. The details of
  // this and the following kinds are plain coordinates, so a new length or neckline means
  // adjusting them by hand.
  coat: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 46,
      waist: 43,
      hem: 50,
      length: 182,
      neckline: 'v',
      neckDepth: 50,
      sleeveWidth: 24,
    };
    return top(
      cut,
      colour,
      `${seam('M0 50V188', 1.5, 0.32)}${lapels(16, 62, tone(colour, 0.1))}${buttons(9, 78, 118, 3, 3)}${flaps(17, 112)}`,
      `<path d="M-20 2h40v50l-20 20-20-20Z" fill="${tone(colour, 0.72)}"/>`,
    );
  },
  // The two columns of buttons stand at 18 and -12, leaving the closing edge at x = 12 between
  // them. The first row is made of single buttons, for which 78 has no effect. The belt repeats
  // the waist of 36 and its height of 88.
  trench: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 45,
      waist: 36,
      hem: 54,
      length: 190,
      neckline: 'v',
      neckDepth: 44,
      sleeveWidth: 23,
    };
    return top(
      cut,
      colour,
      `${seam('M12 62V196', 1.4, 0.3)}${lapels(16, 58, tone(colour, 0.12))}${buttons(18, 66, 78, 1, 2.8)}${buttons(-12, 66, 78, 1, 2.8)}${buttons(18, 112, 140, 2, 2.8)}${buttons(-12, 112, 140, 2, 2.8)}${belt(36, 88, tone(colour, -0.2))}<rect x="-6" y="81" width="13" height="14" rx="2" fill="none" stroke="${tone(colour, -0.5)}" stroke-width="2.4"/>${seam('M-30 110l3 26M30 110l-3 26', 1.6, 0.3)}`,
      `<path d="M-20 2h40v46l-20 20-20-20Z" fill="${tone(colour, 0.75)}"/>`,
    );
  },
  blazer: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 45,
      waist: 37,
      hem: 43,
      length: 134,
      neckline: 'v',
      neckDepth: 58,
      sleeveWidth: 22,
    };
    return top(
      cut,
      colour,
      `${seam('M0 58V140', 1.5, 0.32)}${lapels(16, 70, tone(colour, 0.1))}${buttons(6, 80, 98, 2, 2.6)}${flaps(15, 100)}${seam('M20 50h11', 1.6, 0.35)}`,
      `<path d="M-20 0h40v60l-20 22-20-22Z" fill="#f7f4ef"/>${seam('M0 10v60', 1, 0.15)}`,
    );
  },
  // The two seams at -4 and 4 frame the row of buttons between them.
  shirt: (colour) => {
    const cut: Cut = { ...shirtCut, neckline: 'v', neckDepth: 13, length: 132 };
    return top(
      cut,
      colour,
      `${seam('M-4 14V137M4 14V137', 0.9, 0.2)}${buttons(0, 28, 122, 6, 1.7)}${pocket(12, 44, 17, 19)}${shirtCollar(15, tone(colour, 0.14))}`,
    );
  },
  blouse: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      neckline: 'v',
      neckDepth: 28,
      sleeve: 'long',
      waist: 34,
      hem: 42,
      length: 122,
      sleeveWidth: 24,
    };
    return top(
      cut,
      colour,
      `${folds(30, 42, 60, 120, 0.1)}<path d="M0 28C-4 40-12 60-9 76M0 28C4 42 10 58 8 72" stroke="${tone(colour, -0.25)}" stroke-width="4" fill="none" stroke-linecap="round"/><path d="M0 30C-18 18-22 40-2 33ZM0 30C18 18 22 40 2 33Z" fill="${tone(colour, -0.16)}"/>`,
    );
  },
  tee: tee(''),
  sunTee: tee(motifs[0]),
  // The buttons at 24, 33 and 42 have to stay within the placket, which ends at 48.
  polo: (colour) => {
    const cut: Cut = { ...shirtCut, sleeve: 'short', sleeveWidth: 22, length: 122, neckline: 'v', neckDepth: 13 };
    return top(
      cut,
      colour,
      `${seam('M-5 14V48H5V14', 1.1, 0.28)}${buttons(0, 24, 42, 3, 1.6)}${shirtCollar(15, tone(colour, -0.15))}${hemBand(cut)}`,
    );
  },
  knit: (colour) => {
    const cut: Cut = { ...shirtCut, shoulder: 44, waist: 42, hem: 41, length: 120, neckDepth: 9, sleeveWidth: 25 };
    // Two strands that mirror each other and cross every 14. Each repeat is 28 high, so three of
    // them run from y = 14 to 98.
    const cable = (x: number) =>
      `<path d="M${x} 14${'c5 5 5 9 0 14s-5 9 0 14'.repeat(3)}M${x} 14${'c-5 5-5 9 0 14s5 9 0 14'.repeat(3)}" fill="none" stroke="#000" stroke-opacity=".17" stroke-width="2.2"/>`;
    return top(
      cut,
      colour,
      `${cable(-17)}${cable(0).replace('M0 14', 'M0 16')}${cable(17)}${neckBand(cut, 6, 0.18)}${hemBand(cut, 12)}`,
    );
  },
  turtleneck: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 42,
      waist: 37,
      hem: 39,
      length: 122,
      neckDepth: 3,
      neck: 14,
      sleeveWidth: 21,
    };
    // Rises to -15 and reaches down over the neck opening, which it can cover because details are
    // painted last. It goes through `cloth`, so it carries the fabric's pattern like the body.
    const collar = mirrored([0, -15], [8, -15, 13, -15, 13, -13], [15, 4], [9, 8, 5, 8, 0, 8]);
    return top(
      cut,
      colour,
      `${cloth(collar)}<path d="${collar}" fill="#000" opacity=".07"/>${seam('M-15 4C-9 8 9 8 15 4', 1.3, 0.25)}${hemBand(cut, 10)}`,
    );
  },
  cardigan: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 44,
      waist: 41,
      hem: 42,
      length: 126,
      neckline: 'v',
      neckDepth: 52,
      sleeveWidth: 25,
    };
    return top(
      cut,
      colour,
      `${bothSides(seam('M1 52 17 0M5 54V131', 1.1, 0.2))}${seam('M0 52V132', 1.3, 0.3)}${buttons(2.5, 60, 120, 5, 2.6)}${hemBand(cut, 10)}${bothSides(seam('M14 88h18v20h-18z', 1, 0.2))}`,
      `<path d="M-20 2h40v50l-20 16-20-16Z" fill="#f7f2ea"/>`,
    );
  },
  hoodie: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 45,
      waist: 43,
      hem: 41,
      length: 126,
      neckDepth: 16,
      neck: 17,
      sleeveWidth: 26,
    };
    // The hood is filled with a flat tone instead of `cloth`, so it shows no pattern. The darker
    // shape laid over it forms its opening.
    const hood = mirrored([0, -20], [18, -22, 30, -8, 24, 12], [16, 24, 8, 27, 0, 28], [0, 18]);
    return top(
      cut,
      colour,
      `<path d="${hood}" fill="${tone(colour, 0.08)}"/><path d="${mirrored([0, -11], [12, -11, 19, 0, 12, 12], [6, 19, 3, 20, 0, 21])}" fill="${tone(colour, -0.35)}"/>${bothSides(`<path d="M9 20c2 12 0 20 2 32" stroke="#fff" stroke-width="2" fill="none" stroke-linecap="round" opacity=".9"/>`)}${seam('M-20 82H20L28 112H-28Z', 1.3, 0.28)}${hemBand(cut, 10)}`,
    );
  },
  puffer: (colour) => {
    const cut: Cut = {
      ...shirtCut,
      shoulder: 48,
      waist: 47,
      hem: 46,
      length: 132,
      neckDepth: 4,
      neck: 16,
      sleeveWidth: 31,
    };
    // The lines end at 47 on either side, the waist of this cut, and need to change with it.
    const quilts = [30, 50, 70, 90, 110]
      .map((y) => seam(line([-47, y], [-20, y + 6, 20, y + 6, 47, y]), 2, 0.2))
      .join('');
    const collar = mirrored([0, -14], [10, -15, 17, -14, 17, -11], [20, 6], [10, 12, 5, 12, 0, 12]);
    return top(cut, colour, `${quilts}${cloth(collar)}${seam('M0-14V137', 2, 0.4)}${flaps(16, 92, 16)}`);
  },
  trousers: (colour) => legs(colour, {}),
  wideTrousers: (colour) => legs(colour, { hem: 23, length: 205, hip: 36, inner: 3 }),
  // The narrow legs end at 4 + 2 * 14 = 32, so here the hip of 35 sets the width. The faint white
  // strokes look like worn cloth on the thighs.
  jeans: (colour) =>
    legs(
      colour,
      { hem: 14, crease: false },
      bothSides(
        `<path d="M9 76C14 100 18 120 18 160" stroke="#fff" stroke-width="9" opacity=".13" fill="none" stroke-linecap="round"/>`,
      ),
    ),
  shorts: (colour) => legs(colour, { hem: 18.5, length: 98, hip: 38, inner: 3 }),
  // The folds repeat the default waist, hem and length of `skirt`, which they can't read from
  // there.
  skirt: (colour) => skirt(colour, {}, folds(25, 56, 10, 130)),
  // Pleats spread from the waist of 25 to the hem of 62. The last term lets them end lower towards
  // the middle, as the hem does: at 0.1 a pleat ends at 133.92, at 0.84 at 128.36.
  pleatedSkirt: (colour) =>
    skirt(
      colour,
      { hem: 62, length: 126 },
      [-0.84, -0.66, -0.48, -0.3, -0.1, 0.1, 0.3, 0.48, 0.66, 0.84]
        .map((at) => seam(line([25 * at, 8], [62 * at, 126 + 8 * (1 - at * at)]), 2.2, 0.2))
        .join(''),
    ),
  pencilSkirt: (colour) =>
    skirt(
      colour,
      { waist: 26, hem: 35, length: 124 },
      `${seam('M14 96V131', 1.4, 0.35)}${folds(20, 26, 10, 60, 0.08)}`,
    ),
  catTee: children(tee(motifs[3])),
  starTee: children(tee(motifs[2])),
  heartTee: children(tee(motifs[1])),
  partyDress: children((colour) => {
    const cut: Cut = { ...dressCut, sleeve: 'puff', neckDepth: 12, waist: 28, hem: 74, length: 176 };
    // Seven scallops, each 20 wide, with both control points below the ends. The annotated return
    // type is needed because `map` would otherwise yield `number[]`, which doesn't fit the six
    // numbers of a curve.
    const frill = seam(
      line(
        [-70, 158],
        ...[-50, -30, -10, 10, 30, 50, 70].map((x): [number, number, number, number, number, number] => [
          x - 16,
          168,
          x - 4,
          168,
          x,
          160,
        ]),
      ),
      2.2,
      0.2,
    );
    return top(
      cut,
      colour,
      `${folds(28, 72, 92, 172)}${frill}${belt(28, 86, '#fff')}<path d="M0 86C-22 70-24 102-2 90ZM0 86C22 70 24 102 2 90Z" fill="#fff"/>`,
    );
  }),
  dungarees: children((colour) => {
    const legsBelow = legs(colour, { waist: 31, hip: 38, hem: 19, length: 132, crease: false });
    const bib = mirrored([0, 14], [20, 14], [23, 62], [0, 64]);
    // The shirt underneath keeps its own pale colour: its references to the shared gradient and
    // pattern are replaced before the bib and legs are added, so only those take the chosen colour
    // and fabric. The legs start at 58, hence a height of 58 + 132 + 4 and a little room.
    return {
      svg: `${top({ ...shirtCut, sleeve: 'short', sleeveWidth: 22, length: 80 }, 'f6f1e8')
        .svg.replaceAll('url(#c)', '#f6f1e8')
        .replaceAll(
          'url(#f)',
          'none',
        )}${bothSides(`<path d="M13 18 17-2h7L20 20z" fill="${tone(colour, -0.12)}"/>`)}${cloth(bib)}${pocket(-10, 28, 20, 20)}${bothSides(button(16.5, 19, 2.8))}<g transform="translate(0 58)">${legsBelow.svg}</g>`,
      width: 124,
      height: 196,
    };
  }, 0.95),
} satisfies Record<string, Garment>;

/**
 * Follows from the table, since `satisfies` checks the entries without losing their names; a new
 * entry becomes a valid kind by itself.
 */
export type GarmentKind = keyof typeof garments;

export interface Wear {
  kind: GarmentKind;
  /** Six hexadecimal digits. */
  colour: string;
  fabric?: Fabric;
}

/**
 * The garment, its top centre at 0,0, with the definitions that it needs. `id` tells apart the definitions of several
 * garments in one picture.
 */
export function garment({ kind, colour, fabric = 'plain' }: Wear, id = ''): Drawing {
  // The cast is needed because the entries keep their own signatures, most of which accept just a
  // colour.
  const { svg, width, height } = (garments[kind] as Garment)(colour, fabric);
  // `c` shades the colour slightly from top to bottom, `s` lays light on the left and shadow on
  // the right, and the fabric adds `f`.
  const defs = `<defs><linearGradient id="c" x2="0" y2="1"><stop stop-color="${tone(colour, 0.05)}"/><stop offset="1" stop-color="${tone(colour, -0.05)}"/></linearGradient><linearGradient id="s"><stop stop-color="#fff" stop-opacity=".13"/><stop offset=".45" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".13"/></linearGradient>${fabrics[fabric](tone(colour, -0.5), tone(colour, 0.75))}</defs>`;
  // Plain fabric defines no `f`, so the paths that would refer to it are dropped. The expression
  // matches the exact markup that `cloth` writes; reordering the attributes there would stop it
  // from working.
  const plain = fabric === 'plain' ? svg.replaceAll(/<path d="[^"]*" fill="url\(#f\)"\/>/g, '') : svg;
  // Renames definitions and references together: with the id `x`, `id="c"` becomes `id="cx"` and
  // `url(#c)` becomes `url(#cx)`. The lookahead wants a quote or bracket right after the letter,
  // which leaves colours such as `#fff` alone. Garments sharing a picture and an id would take
  // each other's colours.
  return { svg: (defs + plain).replaceAll(/(id="|#)([csfb])(?=["'\)])/g, `$1$2${id}`), width, height };
}
