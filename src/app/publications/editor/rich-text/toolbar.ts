/*
 * Holds the tables of tools and choices that the toolbar offers, and which box is open. It never
 * changes the text itself: a choice goes out through format or insertion, and whoever uses the
 * toolbar carries it out. The current formats come in the other way, through the required input.
 * Choosing something closes the box first and reports afterwards.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  addCircleOutline,
  albumsOutline,
  bagAddOutline,
  imageOutline,
  imagesOutline,
  listOutline,
  musicalNotesOutline,
  removeOutline,
  videocamOutline,
} from 'ionicons/icons';
import { textSizes } from '../../../shared/publications/body/embeds';
import type { Formats } from './written-text';

/** What the boxes for media and for more offer beside formats. */
export type Insertion =
  | 'showPicActionSheet'
  | 'uploadVideo'
  | 'uploadAudio'
  | 'showMorePicActionSheet'
  | 'photoSort'
  | 'addParagraph'
  | 'addLine'
  | 'addProduct';

/**
 * One name for a tool and the box it opens: open holds it, and insertions is looked up by it.
 */
type Box = 'colors' | 'background' | 'size' | 'align' | 'format' | 'media' | 'more';

/**
 * Paired by position with the names below: index 2 is 'red' and 红色. A colour added to one list
 * needs its name at the same place in the other.
 */
const colors = ['white', 'black', 'red', 'orange', 'yellow', 'green', 'blue', 'purple'];
const colorNames = ['白色', '黑色', '红色', '橙色', '黄色', '绿色', '蓝色', '紫色'];

/** The tools over the text. Each opens a box of its own, one at a time. */
@Component({
  selector: 'app-editor-toolbar',
  imports: [IonIcon],
  templateUrl: './toolbar.html',
  styleUrl: './toolbar.scss',
  // A tool that took the focus would close the keyboard, and leave the text without a cursor.
  host: { '(mousedown)': '$event.preventDefault()' },
})
export class EditorToolbar {
  /** Those at the cursor. */
  readonly formats = input.required<Formats>();
  readonly format = output<{ name: string; value: unknown }>();
  readonly insertion = output<Insertion>();

  /**
   * A single value instead of a flag for each box, so two can't be open at once; undefined means
   * that all are closed.
   */
  protected readonly open = signal<Box | undefined>(undefined);
  protected readonly tools: { box: Box; label: string; icon?: string; letter?: string }[] = [
    { box: 'colors', label: '文字颜色', letter: 'A' },
    { box: 'background', label: '背景颜色', letter: 'A' },
    { box: 'size', label: '字号', letter: 'T' },
    { box: 'align', label: '对齐' },
    { box: 'format', label: '文字样式', letter: 'B' },
    { box: 'media', label: '图片和音视频', icon: 'image-outline' },
    { box: 'more', label: '更多', icon: 'add-circle-outline' },
  ];
  protected readonly colors = colors.map((value, index) => ({ value, label: colorNames[index] }));
  /**
   * Also paired by position: 小 takes textSizes[0] and 超大 takes textSizes[3], so textSizes must run
   * from small to large.
   */
  protected readonly sizeList = ['小', '中', '大', '超大'].map((text, index) => ({ text, value: textSizes[index] }));
  /**
   * Left is how the editor sets a line without any alignment, so its value is '', which takes the
   * format away.
   */
  protected readonly alignList = [
    { value: '', label: '左对齐' },
    { value: 'center', label: '居中' },
    { value: 'right', label: '右对齐' },
  ];
  protected readonly styles = [
    { name: 'bold', text: '粗体', letter: 'B' },
    { name: 'italic', text: '斜体', letter: 'I' },
    { name: 'underline', text: '下划线', letter: 'U' },
  ];
  /**
   * Partial because only these two boxes insert something; for the others, such as 'size', the
   * lookup gives undefined.
   */
  protected readonly insertions: Partial<Record<Box, { act: Insertion; text: string; icon: string }[]>> = {
    media: [
      { act: 'showPicActionSheet', text: '上传图片', icon: 'image-outline' },
      { act: 'uploadVideo', text: '上传视频', icon: 'videocam-outline' },
      { act: 'uploadAudio', text: '上传音频', icon: 'musical-notes-outline' },
      { act: 'showMorePicActionSheet', text: '多图上传', icon: 'images-outline' },
    ],
    more: [
      { act: 'photoSort', text: '图片排序', icon: 'albums-outline' },
      { act: 'addParagraph', text: '添加序号', icon: 'list-outline' },
      { act: 'addLine', text: '添加分割线', icon: 'remove-outline' },
      { act: 'addProduct', text: '添加商品', icon: 'bag-add-outline' },
    ],
  };

  constructor() {
    // Icons are registered under their names in camel case and found by the dashed form:
    // imageOutline serves 'image-outline'. One that is used in the tables above but not listed
    // here would not be drawn.
    addIcons({
      addCircleOutline,
      albumsOutline,
      bagAddOutline,
      imageOutline,
      imagesOutline,
      listOutline,
      musicalNotesOutline,
      removeOutline,
      videocamOutline,
    });
  }

  /** Closes whichever box is open. */
  close(): void {
    this.open.set(undefined);
  }

  /**
   * With 'size' open, 'size' closes it, while 'align' takes its place in one step.
   */
  protected toggle(box: Box): void {
    this.open.update((open) => (open === box ? undefined : box));
  }

  protected apply(name: string, value: unknown): void {
    this.close();
    this.format.emit({ name, value });
  }

  protected insert(insertion: Insertion): void {
    this.close();
    this.insertion.emit(insertion);
  }
}
