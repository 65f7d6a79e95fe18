#!/usr/bin/env bash
# Builds the demo school's lesson again. The results are committed, so only this needs ffmpeg.
# Needs Debian's ffmpeg and fonts-noto-cjk.
set -euo pipefail
cd "$(dirname "$0")"

font=/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc
seconds=120
slides=(
  '本节学习目标|了解考点分布，掌握答题方法'
  '一、基本概念|先看定义，再看适用范围'
  '二、核心考点|历年出题最多，务必记牢'
  '三、典型例题|审题、定位、排除、验证'
  '四、易错提醒|注意题干中的“不正确”'
  '本节小结|课后完成章节练习'
)

# picture LABEL: six slides of 20 seconds, with the definition's name and the running second.
picture() {
  local text="drawtext=fontfile=$font" filters place title line shown
  filters="drawbox=x=iw/10:y=ih*0.33:w=iw/80:h=ih*0.12:c=0x4fb0ff:t=fill"
  for place in "${!slides[@]}"; do
    IFS='|' read -r title line <<<"${slides[place]}"
    shown="enable='eq(floor(t/20),$place)'"
    filters+=",$text:text='$title':fontcolor=white:fontsize=h/9:x=w*0.13:y=h*0.335:$shown"
    filters+=",$text:text='$line':fontcolor=0xb9c8e6:fontsize=h/16:x=w*0.13:y=h*0.52:$shown"
  done
  echo "$filters,$text:text='$1 · %{eif\:t\:d} 秒':fontcolor=0x4fb0ff:fontsize=h/20:x=w*0.13:y=h*0.66"
}

# lesson LABEL SIZE OUTPUT…: the sound is a chime every five seconds.
lesson() {
  ffmpeg -v error -y -f lavfi -i "color=0x16264a:s=$2:r=2:d=$seconds" \
    -f lavfi -i "aevalsrc='0.3*sin(2*PI*660*t)*exp(-9*mod(t,5))*lt(mod(t,5),0.6)':s=8000:d=$seconds" \
    -vf "$(picture "$1")" -c:v libx264 -preset veryslow -crf 30 -bf 0 -g 40 -sc_threshold 0 \
    -pix_fmt yuv420p -c:a aac -q:a 0.2 "${@:3}"
}

lesson 标清 480x270 -movflags +faststart LD.mp4
lesson 高清 640x360 -movflags +faststart SD.mp4
lesson 超清 960x540 -movflags +faststart HD.mp4

# The list is encrypted, like those of the video services.
head -c 16 /dev/urandom >lesson.key
printf 'lesson.key\nlesson.key\n' >key.info
lesson '高清 HLS' 640x360 -hls_time 20 -hls_playlist_type vod \
  -hls_key_info_file key.info -hls_segment_filename 'piece%d.mpegts' lesson.m3u8
rm key.info
