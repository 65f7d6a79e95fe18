/**
 * The options of a product. Each further value of the first option costs a little more, but the parts
 * of a set cost less than the whole.
 */
export const optionSets = {
  set: { 套装: '全套3册 通关教材 真题精解', 版本: '纸质版 纸质版+电子版' },
  level: { 级别: '初级 中级 高级' },
  colour: { 颜色: '雾蓝 暖橙 薄荷绿' },
  pack: { 数量: '6支装 12支装 24支装' },
  size: { 尺码: 'S M L XL' },
  clothes: { 颜色: '白色 藏青 浅灰 墨绿', 尺码: 'S M L XL 2XL 3XL', 款式: '男款 女款' },
}

/**
 * `member` has a member price. `video` has one as its first slide. `soldOut` has no SKU in stock,
 * `firstSoldOut` lacks only the one that its page starts with. `gap` has no last combination. `few`
 * has three left. `bare` has neither slides nor a description. `gone` is off the shelf.
 */
export type Trait =
  'member' | 'new' | 'video' | 'soldOut' | 'firstSoldOut' | 'gap' | 'few' | 'bare' | 'gone'

type Row = [
  name: string,
  thing: string,
  price: number,
  unit: string,
  ...more: (Trait | keyof typeof optionSets)[],
]

/** By category. Products are numbered within it: 1101 is the first of 11. "#" is the exam year. */
export const productTable: Record<number, Row[]> = {
  11: [
    ['#版消防设施操作员（中级）通关教材+真题精解+考点速记', 'books', 128, '套', 'set', 'member'],
    ['消防设施操作员历年真题详解', 'blue-book', 49, '本'],
    ['消防设施操作员实操图解手册', 'orange-book', 68, '本', 'level', 'video'],
    ['一级消防工程师技术实务精讲', 'closed-book', 96, '本', 'member'],
    ['一级消防工程师案例分析100例', 'green-book', 79, '本', 'soldOut'],
    ['消防法规与标准汇编（#年修订）', 'balance-scale', 58, '本', 'new'],
    ['应急救援员考前冲刺模拟卷', 'page-facing-up', 29.9, '套', 'level', 'firstSoldOut'],
    ['中级安全工程师四科全套教材', 'books', 268, '套', 'set', 'gap'],
    ['低压电工取证题库', 'electric-plug', 36, '本', 'few'],
    ['消防设施操作员培训教程（旧版）', 'closed-book', 39, '本', 'gone'],
  ],
  12: [
    ['#版健康管理师（三级）教材与同步习题', 'books', 118, '套', 'set', 'member'],
    ['健康管理师考前押题密卷', 'page-facing-up', 39.8, '套', 'new'],
    ['心理咨询师基础培训教程', 'brain', 88, '本', 'level'],
    ['心理咨询案例与谈话技术', 'speech-balloon', 62, '本', 'member'],
    ['养老护理员技能图解', 'green-book', 55, '本', 'level'],
    ['公共营养师膳食指导手册', 'green-salad', 46, '本'],
    ['社会工作者综合能力真题汇编', 'blue-book', 42, '本', 'level', 'soldOut'],
  ],
  13: [
    ['企业人力资源管理师教程', 'briefcase', 76, '本', 'level', 'member'],
    ['薪酬管理计算题专项突破', 'abacus', 35, '本'],
    ['保育师理论与实操一本通', 'teddy-bear', 52, '本', 'level'],
    ['电子商务师网店运营实战', 'laptop', 59, '本', 'new'],
    ['茶艺师入门图鉴', 'teacup-without-handle', 48, '本', 'bare'],
  ],
  14: [
    ['马克思主义基本原理自考通关宝典', 'closed-book', 32, '本'],
    ['中国近现代史纲要时间轴图册', 'world-map', 26.8, '本', 'new'],
    ['自考英语（二）核心词汇4500', 'open-book', 29, '本', 'member'],
    ['汉语言文学专升本全科教材', 'books', 388, '套', 'set'],
    ['自考法学历年真题合订本', 'balance-scale', 66, '本'],
  ],
  15: [
    ['消防考点速记卡片', 'card-index-dividers', 29, '盒'],
    ['健康管理师口袋书', 'bookmark-tabs', 19.9, '本'],
    ['自考公共课思维导图挂图', 'world-map', 24, '套', 'new'],
    ['百日备考打卡日历', 'spiral-calendar', 32, '本', 'colour', 'member'],
  ],
  21: [
    ['速干按动中性笔 0.5mm', 'pen', 12.9, '盒', 'pack'],
    ['护眼荧光标记笔', 'crayon', 15.8, '盒', 'pack', 'member'],
    ['练字钢笔礼盒', 'fountain-pen', 69, '盒', 'colour'],
    ['答题卡专用2B铅笔', 'pencil', 6.5, '盒', 'pack'],
  ],
  22: [
    ['康奈尔活页笔记本', 'notebook', 18, '本', 'colour'],
    ['错题整理本', 'ledger', 9.9, '本', 'colour', 'firstSoldOut'],
    ['十二格试卷收纳夹', 'file-folder', 22, '个', 'colour'],
    ['索引便签贴', 'bookmark-tabs', 5.9, '包'],
    ['每周学习计划本', 'spiral-notepad', 16, '本', 'new'],
  ],
  23: [
    ['考试文具八件套', 'straight-ruler', 19.9, '套'],
    ['无声考试计算器', 'abacus', 35, '台', 'member'],
    ['考场静音手表', 'watch', 59, '块', 'colour'],
    ['透明证件文件袋', 'file-folder', 3.5, '个', 'gone'],
  ],
  31: [
    ['教学用干粉灭火器模型', 'fire-extinguisher', 89, '具', 'video'],
    ['实训安全头盔', 'rescue-workers-helmet', 75, '顶', 'colour'],
    ['阻燃防护手套', 'gloves', 38, '双', 'size'],
    ['反光实训背心', 'safety-vest', 26, '件', 'size', 'member'],
    ['结绳练习套装', 'knot', 45, '套', 'new'],
    [
      '火灾报警控制器桌面实训台（含探测器、手动报警按钮与声光警报器）',
      'toolbox',
      2680,
      '台',
      'few',
      'member',
    ],
  ],
  32: [
    ['教学听诊器', 'stethoscope', 56, '副', 'colour'],
    ['包扎练习急救包', 'adhesive-bandage', 49, '套', 'video'],
    ['电子体温计', 'thermometer', 28, '支'],
    ['心肺复苏半身练习模型', 'anatomical-heart', 1280, '台', 'member'],
  ],
  41: [
    ['降噪听课耳机', 'headphone', 159, '副', 'colour', 'member', 'video'],
    ['折叠平板支架', 'laptop', 39, '个', 'colour'],
    ['直播课连麦话筒', 'studio-microphone', 99, '支', 'new'],
  ],
  42: [
    ['无频闪护眼台灯', 'light-bulb', 199, '盏', 'member'],
    ['番茄钟学习计时器', 'alarm-clock', 42, '个', 'colour', 'new'],
    ['静音无线键盘', 'keyboard', 129, '把', 'soldOut'],
  ],
  5: [
    ['“逢考必过”纯棉文化衫', 't-shirt', 59, '件', 'clothes', 'gap'],
    ['上岸双肩书包', 'backpack', 139, '个', 'colour', 'member'],
    ['自习室保温杯', 'hot-beverage', 65, '只', 'colour'],
    ['赶考晴雨伞', 'umbrella', 45, '把', 'new'],
  ],
}
